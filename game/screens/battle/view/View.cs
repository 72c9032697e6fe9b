using App.UI;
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

    private Model m_Model = null!;
    private MagicSelector m_MagicSelector = null!;
    private PlayerStatusWindow m_PlayerStatusWindow = null!;
    private Pocket m_Pocket = null!;
    private bool m_IsOpened;

    /// <summary>It was filled, or there is nothing to fill it with.</summary>
    public bool ready { get; private set; }

    /// <summary>Where numbers spring up that concern the player.</summary>
    public Transform transformPopupRoot => m_TransformPopupRoot;

    public void Setup(Model model)
    {
        m_Model = model;
        if (!model.error)
        {
            m_BattleMonsterName = model.monsterUnit.actorWork.name;
            SetMonsterStatus();
            SetPlayerStatus();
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
        BackKey.instance?.Remove(GameObject);
    }
}
