using System;
using System.Collections.Generic;
using System.Numerics;
using App.UI;
using App.UI.TextTagInternal;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics;

namespace App.Sequence.Battle;

// What the player fights with: magic, items, the shield; and the hint that a stroke does it, too. And what a fight tells him.
public sealed partial class View
{
    private const string TagOfAbnormalAttacker = "ABNORMAL_ATTACKER_NAME";
    private const string TagOfAbnormalTarget = "ABNORMAL_TARGET_NAME";
    private const string TagOfMonster = "BATTLE_MONSTER_NAME";

    [Authored] private TutorialSetting m_TutorialSetting = null!;
    [Authored] private GameObject m_GuardButton = null!;

    private string m_AbnormalAttackerName = "";
    private string m_AbnormalTargetName = "";
    private string m_BattleMonsterName = "";

    /// <summary>The shield's button is held, or let go.</summary>
    public Action<bool>? onGuard { private get; set; }

    /// <summary>Gets where the finger is that holds it, in the world of the interface.</summary>
    public Action<Vector3>? onGuardPosition { private get; set; }

    /// <inheritdoc cref="UI.MagicSelector.onBeginCharge"/>
    public Action<int, Transform>? onBeginChargeMagicSelector { set => m_MagicSelector.onBeginCharge = value; }

    /// <inheritdoc cref="UI.MagicSelector.onCharge"/>
    public Action<int>? onChargeMagicSelector { set => m_MagicSelector.onCharge = value; }

    public Action? onEndChargeMagicSelector { set => m_MagicSelector.onEndCharge = value; }

    public Action? onFullChargeMagicSelector { set => m_MagicSelector.onFullCharge = value; }

    public Action<bool>? onSelectionStateChangedMagicSelector { set => m_MagicSelector.onSelectionStateChanged = value; }

    /// <inheritdoc cref="UI.MagicSelector.onUseMagic"/>
    public Func<MagicWork, int, bool>? onUseMagic { set => m_MagicSelector.onUseMagic = value; }

    public Action<bool>? onSelectionStateChangedPocket { set => m_Pocket.onSelectionStateChanged = value; }

    /// <inheritdoc cref="UI.Pocket.onUseItem"/>
    public Func<ItemWork, bool>? onUseItem { set => m_Pocket.onUseItem = value; }

    /// <summary>Lets the player's menus be used.</summary>
    public void ActivateView() => SetInteractable(true);

    public void DeactivateView() => SetInteractable(false);

    /// <summary>Takes the covers off magic and items, which keep touches from them while a shot plays.</summary>
    public void ActivateMagicSelectorAndPocket() => m_MagicSelector.block = m_Pocket.block = false;

    public void DeactivateMagicSelectorAndPocket() => m_MagicSelector.block = m_Pocket.block = true;

    public void SetMagicSelectorSealed()
    {
        AbnormalWork abnormal = m_Model.playerWork.abnormalWork;
        m_MagicSelector.SetSealed(abnormal.Has(AbnormalFlag.Silence), abnormal.Has(AbnormalFlag.Sleep));
    }

    public void SetPocketSealed() => m_Pocket.SetSealed(m_Model.playerWork.abnormalWork.Has(AbnormalFlag.Sleep));

    public void OpenMagicSelector() => m_MagicSelector.Open();

    public void CloseMagicSelector() => m_MagicSelector.Close(true);

    public void ClosePocket() => m_Pocket.Close(true);

    /// <summary>Magic was opened: it takes the pocket's place.</summary>
    public void SetMagicSelector()
    {
        m_TransformPocketRoot.SetAsLastSibling();
        m_Pocket.Close(false);
        m_MagicSelector.SetMp(m_Model.playerUnit.currentMp, m_Model.playerUnit.maxMp);
    }

    /// <summary>The pocket was opened: it takes the magic's place.</summary>
    public void SetPocket()
    {
        m_TransformMagicSelectorRoot.SetAsLastSibling();
        m_MagicSelector.Close(false);

        // The map may have asked how the player is, and heard it only after the fight had begun.
        m_Pocket.Setup(m_Model.playerWork.pocketWorkArray);
    }

    public void ActivateGuardButton() => m_GuardButton.SetActive(true);

    public void DeactivateGuardButton() => m_GuardButton.SetActive(false);

    public void OnPointerDownGuard(PointerEventData data) => HoldGuard(true, data);

    public void OnPointerUpGuard(PointerEventData data) => HoldGuard(false, data);

    public void OnDragGuard(PointerEventData data)
    {
        if (data.Button == PointerButton.Left
            && CanvasPlane.TryScreenToWorld(m_GuardButton.Transform, data.Position, data.PressCamera, out Vector3 place))
        {
            onGuardPosition.Call(place);
        }
    }

    /// <summary>Takes back one <see cref="HideTutorial"/>.</summary>
    public void ShowTutorial() => m_TutorialSetting.Count(1);

    public void HideTutorial() => m_TutorialSetting.Count(-1);

    /// <summary>The player knows now.</summary>
    public void DestroyTutorial() => m_TutorialSetting.Destroy();

    /// <summary>Shows one line after the other, until the queue is empty.</summary>
    /// <param name="messagePackQueue">May grow meanwhile.</param>
    /// <param name="intervalTime">Seconds for each line.</param>
    /// <param name="onClose">Runs when the last one is gone.</param>
    /// <param name="smallSize">Shows them in a box that leaves the scene in sight.</param>
    public void ShowMessage(Queue<MessagePack> messagePackQueue, float intervalTime, Action? onClose, bool smallSize)
    {
        if (Dequeue() is not { } message)
        {
            onClose.Call();
        }
        else if (smallSize)
        {
            AutoCloseMessageBox.ShowSmall(message, intervalTime, onClose, Dequeue);
        }
        else
        {
            AutoCloseMessageBox.Show(message, intervalTime, onClose, Dequeue);
        }

        string? Dequeue()
        {
            if (!messagePackQueue.TryDequeue(out MessagePack? pack))
            {
                return null;
            }

            (m_AbnormalAttackerName, m_AbnormalTargetName) = (pack.abnormalAttackerName, pack.abnormalTargetName);
            return pack.message;
        }
    }

    /// <summary>A name that a player typed must not be read as a tag.</summary>
    private static void RegisterName(string tag, Func<string> getName) => TextTag.RegisterApplicationTag(tag, (TextTagData _, out string name) =>
    {
        name = PlainText.Shield(getName());
        return true;
    });

    private static void UnregisterNames()
    {
        TextTag.UnregigsterApplicationTag(TagOfAbnormalAttacker);
        TextTag.UnregigsterApplicationTag(TagOfAbnormalTarget);
        TextTag.UnregigsterApplicationTag(TagOfMonster);
    }

    private void SetInteractable(bool value)
    {
        m_MagicSelector.interactable = m_Pocket.interactable = value;
        m_PauseSetting.SetInteractable(value);
    }

    private void HoldGuard(bool isHeld, PointerEventData data)
    {
        if (data.Button == PointerButton.Left)
        {
            onGuard.Call(isHeld);
            OnDragGuard(data);
        }
    }

    private void RegisterNames()
    {
        RegisterName(TagOfAbnormalAttacker, () => m_AbnormalAttackerName);
        RegisterName(TagOfAbnormalTarget, () => m_AbnormalTargetName);
        RegisterName(TagOfMonster, () => m_BattleMonsterName);
    }

    /// <summary>Tells how to strike, until fights are nothing new any more. It shows unless more have hidden it than shown it again.</summary>
    public sealed class TutorialSetting
    {
        [Authored] private GameObject m_Prefab = null!;
        private GameObject? m_Instance;
        private int m_CallCount;

        internal void Create()
        {
            if (GameFunction.instance?.IsActive(GameFunction.Type.Battle) == false)
            {
                m_Instance = Utilities.InstantiateUI(m_Prefab, UIRoot.Foreground);
            }
        }

        internal void Count(int change)
        {
            if (!m_Instance.IsNull())
            {
                m_CallCount += change;
                m_Instance.SetActive(m_CallCount >= 0);
            }
        }

        internal void Destroy() => Utilities.SafeDestroy(ref m_Instance);
    }
}
