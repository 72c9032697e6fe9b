/*
 * Draws the overlay of a fight from a Model. OnCreate builds the magic selector, status window and
 * pocket from their prefabs, and Setup fills them, so it has to come after creation. The status
 * and icon methods read the stored model anew on each call: change the model first, then call
 * them. The monster's weak points and efficacy icons share one row, in which the count of weak
 * points decides where the efficacy icons begin. The nested setting classes hold the authored
 * objects and do the drawing for the view.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Scene;

namespace App.Sequence.Battle;

/// <summary>What lies over a fight: both sides' strength, the player's means, messages and questions. It knows no rules: stage and controller say what to show.</summary>
public sealed partial class View : ScreenView, IPlayerStatus
{
    [Authored] private Transform m_TransformMagicSelectorRoot = null!;
    [Authored] private Transform m_TransformPlayerStatusRoot = null!;
    [Authored] private Transform m_TransformPocketRoot = null!;
    [Authored] private Transform m_TransformPopupRoot = null!;
    [Authored] private GameObject m_MagicSelectorPrefab = null!;
    [Authored] private GameObject m_PlayerStatusWindowPrefab = null!;
    [Authored] private GameObject m_PocketPrefab = null!;
    [Authored] private CommandSetting m_PlayerCommandSetting = null!;
    [Authored] private CommandSetting m_MonsterCommandSetting = null!;
    [Authored] private MonsterStatusSetting m_MonsterStatusSetting = null!;
    [Authored] private WeakPointIconSetting m_WeakPointIconSetting = null!;
    [Authored] private EfficacyIconSetting m_EfficacyIconSetting = null!;

    private Model m_Model = null!;
    private MagicSelector m_MagicSelector = null!;
    private PlayerStatusWindow m_PlayerStatusWindow = null!;
    private Pocket m_Pocket = null!;
    private bool m_IsOpened;

    /// <summary>
    /// Slots taken at the head of the monster's row. SetMonsterWeakPointIcon counts them,
    /// SetMonsterEfficacyIcon hands the number on.
    /// </summary>
    private int m_MonsterWeakPointCount;

    /// <summary>
    /// Grows on demand in SetEfficacyIcon. Icons that aren't needed are switched off and kept for
    /// the next time, and a position in this list is the index that a tap reports.
    /// </summary>
    private readonly List<EfficacyIcon> m_EfficacyIconList = new(8);

    /// <summary>It was filled, or there is nothing to fill it with.</summary>
    public bool ready { get; private set; }

    /// <summary>Where numbers spring up that concern the player.</summary>
    public Transform transformPopupRoot => m_TransformPopupRoot;

    public void Setup(Model model)
    {
        m_Model = model;
        // With an error nothing is filled, but ready is still set at the end, so that a wait for
        // it can finish.
        if (!model.error)
        {
            m_BattleMonsterName = model.monsterUnit.actorWork.name;
            SetMonsterStatus();
            SetPlayerStatus();
            // Has to precede the monster's efficacy icons, which are placed behind the weak points
            // counted here.
            SetMonsterWeakPointIcon();
            SetMonsterEfficacyIcon();
            SetPlayerEfficacyIcon();
            m_MagicSelector.Setup(model.magicWorkDictionary);
            m_Pocket.Setup(model.playerWork.pocketWorkArray);
            m_TutorialSetting.Create();
        }

        ready = true;
    }

    public override void Open()
    {
        // Close reads this: without an earlier Open it switches the object off before the base
        // class closes it.
        m_IsOpened = true;
        base.Open();
    }

    public override void Close()
    {
        // What never came in needn't slide out.
        GameObject.SetActive(m_IsOpened);
        DestroyTutorial();
        HideEfficacyDetail();
        base.Close();
    }

    /// <summary>
    /// Points come from the unit that fights, name and experience from the player's work.
    /// </summary>
    public void SetPlayerStatus()
    {
        PlayerUnit unit = m_Model.playerUnit;
        PlayerWork player = m_Model.playerWork;
        m_PlayerStatusWindow.Setup(player.name, player.lvExp, unit.currentHp, unit.maxHp, unit.currentMp, unit.maxMp);
    }

    /// <summary>
    /// The cast makes it a division of floats: 30 of 120 gives 0.25, where whole numbers would give
    /// 0 for anything below the maximum.
    /// </summary>
    public void SetMonsterStatus() => m_MonsterStatusSetting.Set(m_Model.monsterUnit.actorWork.name, (float)m_Model.monsterUnit.currentHp / m_Model.monsterUnit.maxHp);

    /// <summary>What the monster can't stand.</summary>
    public void SetMonsterWeakPointIcon()
    {
        // The slots are numbered from 0 again, but icons made earlier stay where they are, so run
        // this once for a view.
        m_MonsterWeakPointCount = 0;
        foreach (AttributeType type in Constants.AttributeTypeWeakPointOrderArray)
        {
            // Only a defence below zero is a weak point; zero is neutral and gets no icon.
            if (m_Model.monsterUnit.actorWork.GetAttributeDefence(type) < 0)
            {
                // The slot is the count before it is raised: two weak points take slots 0 and 1
                // and leave a count of 2.
                m_WeakPointIconSetting.Create(type, m_MonsterWeakPointCount++);
            }
        }
    }

    public void SetPlayerStatusDamageEffect() => m_PlayerStatusWindow.CrossFadeShadowColor(PlayerStatusWindow.ShadowColorEffect.Damage);

    public void SetPlayerStatusHpRecoveryEffect() => m_PlayerStatusWindow.CrossFadeBackgroundColor(PlayerStatusWindow.BackgroundColorEffect.HpRecovery);

    public void SetPlayerStatusMpRecoveryEffect() => m_PlayerStatusWindow.CrossFadeBackgroundColor(PlayerStatusWindow.BackgroundColorEffect.MpRecovery);

    /// <summary>Names the attack that is being made.</summary>
    /// <param name="player">It is the player's.</param>
    /// <param name="message">Its name, which may have text tags.</param>
    /// <param name="color">Of the name.</param>
    public void ActivateCommand(bool player, string message, Color color)
    {
        // Both plates go first, so that a change of sides never leaves two names on the screen.
        HideCommands();
        (player ? m_PlayerCommandSetting : m_MonsterCommandSetting).Show(message, color);
    }

    public void DeactivateCommand()
    {
        m_PlayerStatusWindow.DeactivateMpBlink();
        HideCommands();
    }

    public void SetPlayerEfficacyIcon() => PlayerStatusUtil.SetPlayerEfficacyIcon(m_PlayerStatusWindow, m_Model.playerWork, m_Model.efficacyIconWorkList, false);

    /// <summary>
    /// The player's helper serves the monster too: the view passes itself as the holder of the
    /// icons, and the count of weak points as the last argument.
    /// </summary>
    public void SetMonsterEfficacyIcon() => PlayerStatusUtil.SetPlayerEfficacyIcon(this, m_Model.monsterUnit.actorWork, null, false, m_MonsterWeakPointCount);

    /// <summary>
    /// Closes the detail and drops the choice in both rows, the monster's here and the player's in
    /// the status window.
    /// </summary>
    public void HideEfficacyDetail()
    {
        EfficacyDetail.Hide();
        HideEfficacyIcon();
        m_PlayerStatusWindow.HideEfficacyIcon();
    }

    /// <summary>
    /// At most one icon is added per call, so new indices must come in order from 0: with two icons
    /// in the list, index 2 adds one, while index 3 would be out of range. A new icon's slot is the
    /// offset plus the icons there are, so offset 3 with two icons gives slot 5. The slot is fixed
    /// at creation; a later call with another offset doesn't move it.
    /// </summary>
    public void SetEfficacyIcon(int index, int offset, int iconType, int appliedTime, int expireTime, Action<int>? onPointerClick)
    {
        if (index >= m_EfficacyIconList.Count)
        {
            m_EfficacyIconList.Add(m_EfficacyIconSetting.Create(offset + m_EfficacyIconList.Count));
        }

        EfficacyIcon icon = m_EfficacyIconList[index];
        icon.GameObject.SetActive(true);
        Utilities.AddPointerClickListener(icon.GameObject, _ => onPointerClick.Call(index));
        icon.SetEfficacyIconType(iconType, appliedTime, expireTime);
    }

    /// <summary>
    /// Switches off the icons from this index on. A count that reaches the length of the list
    /// changes nothing.
    /// </summary>
    public void SetEfficacyIconCount(int count)
    {
        for (int i = count; i < m_EfficacyIconList.Count; i++)
        {
            m_EfficacyIconList[i].GameObject.SetActive(false);
        }
    }

    public int GetEfficacyIconIndex() => m_EfficacyIconSetting.index;

    public void HideEfficacyIcon() => m_EfficacyIconSetting.Choose(-1);

    public void ShowEfficacyIcon(int index) => m_EfficacyIconSetting.Choose(index);

    protected override void OnCreate()
    {
        m_ContinueSetting.Initialize(this);
        m_PauseSetting.Deactivate();
        m_EfficacyIconSetting.Initialize();
        m_MagicSelector = Utilities.Instantiate<MagicSelector>(m_MagicSelectorPrefab, m_TransformMagicSelectorRoot)!;
        m_PlayerStatusWindow = Utilities.Instantiate<PlayerStatusWindow>(m_PlayerStatusWindowPrefab, m_TransformPlayerStatusRoot)!;
        m_Pocket = Utilities.Instantiate<Pocket>(m_PocketPrefab, m_TransformPocketRoot)!;
        HideCommands();
        DeactivateGuardButton();
        RegisterNames();
    }

    protected override void OnDestroy()
    {
        UnregisterNames();
        DestroyTutorial();
        Finish();
        // There may be no BackKey any more when the view is destroyed.
        BackKey.instance?.Remove(GameObject);
    }

    private void HideCommands()
    {
        m_PlayerCommandSetting.Hide();
        m_MonsterCommandSetting.Hide();
    }

    /// <summary>The plate with the name of an attack.</summary>
    public sealed class CommandSetting
    {
        [Authored] private GameObject m_Root = null!;
        [Authored] private Text m_TextMessage = null!;

        internal void Show(string message, Color color)
        {
            m_TextMessage.Content = TextTag.Replace(m_TextMessage, message);
            m_TextMessage.Color = color;
            // Shown last, so that the plate never appears with the previous name or color.
            m_Root.SetActive(true);
        }

        internal void Hide() => m_Root.SetActive(false);
    }

    public sealed class MonsterStatusSetting
    {
        [Authored] private Slider m_SliderHp = null!;
        [Authored] private Text m_TextName = null!;

        /// <summary>
        /// Takes hp as a share of the maximum, not as points.
        /// </summary>
        internal void Set(string name, float hp)
        {
            m_TextName.Content = TextTag.Replace(m_TextName, name);
            m_SliderHp.Value = hp;
        }
    }

    public sealed class WeakPointIconSetting
    {
        [Authored] private Transform m_Root = null!;

        /// <summary>From one icon to the next.</summary>
        [Authored] private float m_Distance;
        [Authored] private GameObject m_Prefab = null!;

        /// <summary>
        /// Moves along one line only: at a distance of 20, index 2 lies at x = 40. Weak points
        /// never wrap into a second row.
        /// </summary>
        internal void Create(AttributeType type, int index)
        {
            AttributeIcon icon = Utilities.Instantiate<AttributeIcon>(m_Prefab, m_Root)!;
            icon.Transform.LocalPosition = new Vector3(m_Distance * index, 0, 0);
            icon.Setup(type);
        }
    }

    /// <summary>The row of icons below the monster's name, which its weak points begin.</summary>
    public sealed class EfficacyIconSetting
    {
        /// <summary>Over the detail's background, which darkens everything else.</summary>
        private const int SortingOrderOfChosen = 410;

        [Authored] private Canvas m_Canvas = null!;
        [Authored] private Transform m_Root = null!;

        /// <summary>From one column to the next, and from one row to the next.</summary>
        [Authored] private Vector2 m_Distance;

        /// <summary>Icons in a row.</summary>
        [Authored] private int m_Flap = 1;
        [Authored] private GameObject m_Prefab = null!;
        /// <summary>
        /// The canvas's own order, to which Choose returns. Initialize must read it before the
        /// first choice overwrites it.
        /// </summary>
        private int m_SortingOrder;

        /// <summary>The chosen one, -1 for none.</summary>
        internal int index { get; private set; } = -1;

        internal void Initialize() => m_SortingOrder = m_Canvas.SortingOrder;

        /// <summary>
        /// Any negative value means no choice and puts the canvas back; zero and above lift the
        /// whole row, not just the chosen icon. The index is kept even if the canvas is already
        /// gone, as it may be while the screen is being torn down.
        /// </summary>
        internal void Choose(int value)
        {
            index = value;
            if (!m_Canvas.IsNull())
            {
                m_Canvas.SortingOrder = value < 0 ? m_SortingOrder : SortingOrderOfChosen;
            }
        }

        /// <summary>
        /// The remainder gives the column and the quotient the row: with four icons in a row, slot
        /// 5 lands in column 1 of row 1, both counted from 0. Icons in a row must be at least 1, or
        /// the division fails.
        /// </summary>
        internal EfficacyIcon Create(int slot)
        {
            EfficacyIcon icon = Utilities.Instantiate<EfficacyIcon>(m_Prefab, m_Root)!;
            icon.SetSize(EfficacyIcon.Size.S);
            icon.Transform.LocalPosition = new Vector3(m_Distance.X * (slot % m_Flap), m_Distance.Y * (slot / m_Flap), 0);
            return icon;
        }
    }
}
