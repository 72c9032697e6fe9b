using System.Numerics;
using App.Field;
using App.Field.Maps;
using App.Field.Objects;
using App.Sequence.Battle.Effects;
using Engine;
using Fwk.Core;
using Fwk.Graphics;

namespace App.Sequence.Battle;

/// <summary>
/// Stages a fight where the monster stands on the map: makes room there, lets both sides act, and decides what comes of it. Who looks on asks for
/// <see cref="result"/>; what is said at the end is said here as well.
/// </summary>
public sealed partial class Stage : Component, IScreenplay
{
    [Authored] private SubCamera m_Camera = null!;
    [Authored] private ActionData.Player m_PlayerActionPlayer = null!;
    [Authored] private ActionData.Player m_MonsterActionPlayer = null!;
    [Authored] private TransformShake m_MonsterShake = null!;
    [Authored] private GameObject m_PopupLabelManagerPrefab = null!;
    [Authored] private GameObject m_TouchControllerPrefab = null!;

    private readonly EffectWork m_EffectWork = new();
    private readonly SoundWork m_SoundWork = new();
    private readonly GuardEffectWork m_GuardEffectWork = new();
    private readonly MonsterColliders m_Colliders = new();
    private Model m_Model = null!;
    private View m_View = null!;
    private ScriptPlayer m_PlayerActions = null!;
    private ScriptPlayer m_MonsterActions = null!;
    private PopupLabelManager? m_PopupLabelManager;
    private TouchController? m_TouchController;
    private string m_MonsterUniqId = "";

    /// <summary>The fight can begin.</summary>
    public bool ready { get; private set; }

    /// <summary>It never can: what it needs is damaged, or has gone.</summary>
    public bool error { get; private set; }

    /// <summary>The map has its place back.</summary>
    public bool isEnd { get; private set; }

    public Vector3 cameraPosition => m_Camera.viewpointTransform.Position;

    public Vector3 monsterStandPosition => m_TransformMonsterStand.Position;

    private PlayerUnit playerUnit => m_Model.playerUnit;

    private MonsterUnit monsterUnit => m_Model.monsterUnit;

    private CharacterObjectController? character => CharacterObjectManager.instance?.Get(m_Model.playerWork.uniqId);

    /// <summary>Nothing once it has left the map: another one may have its body then.</summary>
    private MonsterObjectController? monster => MonsterObjectManager.instance?.Get(m_MonsterUniqId);

    public void Setup(Model model, View view)
    {
        (m_Model, m_View) = (model, view);
        m_MonsterUniqId = model.monsterWork.uniqId;
        ListenToView();
        MakeRoom();
        StartRoutine(Load());
    }

    /// <summary>Puts the map back as it was. What both sides have left stays known.</summary>
    public void Teardown()
    {
        if (isEnd)
        {
            return;
        }

        isEnd = true;
        Enabled = false;
        m_SoundWork.StopSoundOfMagicCharge();
        m_EffectWork.DestroyEffectOfAbnormal(true);
        m_EffectWork.DestroyEffectOfGuardStart();
        m_MonsterActionPlayer.Release();
        m_PlayerActionPlayer.Release();
        m_Colliders.Destroy();
        DestroyVirtualNodes();
        if (m_MonsterUniqId.Length > 0)
        {
            GiveRoomBack();
        }
    }

    /// <summary>Takes the fight's monster off the map.</summary>
    public void RemoveMonster(bool withEffectAndSound) => RemoveMonster(m_Model.monsterWork.uniqId, withEffectAndSound, withEffectAndSound);

    public void RemoveMonster(string monsterUniqId, bool withEffect, bool withSound)
    {
        MonsterEncounter.instance?.RemoveMonsterWorkByMonsterUniqId(monsterUniqId, withEffect, withSound);
        if (CameraController.instance is { lookAtTransform: { GameObject.IsActive: false } } camera)
        {
            camera.LookAt();
        }
    }

    protected override void OnCreate()
    {
        m_PlayerActions = new ScriptPlayer(m_PlayerActionPlayer);
        m_MonsterActions = new ScriptPlayer(m_MonsterActionPlayer);
        m_PopupLabelManager = Utilities.InstantiateUI<PopupLabelManager>(m_PopupLabelManagerPrefab, UIRoot.Foreground);
        m_TouchController = Utilities.Instantiate<TouchController>(m_TouchControllerPrefab);
        ListenToFingers();
    }

    protected override void OnUpdate()
    {
        m_PlayerActions.Update();
        m_MonsterActions.Update();
        m_Colliders.Update();
        UpdateHitPause();
        if (m_Phase == Phase.UpdateShot && !isPlaying)
        {
            EndShot();
        }

        m_GuardEffectWork.Update(Time.Delta);
        if (!m_MonsterActionFinished)
        {
            m_View.HideEfficacyDetail();
        }

        ShowMessages();
        ShowPopupLabels();
    }

    protected override void OnDestroy()
    {
        Teardown();
        if (m_MonsterUniqId.Length > 0)
        {
            // Before, they would stand right before the camera.
            character?.Activate();
            CityBlockManager.instance?.RestoreVisible();
        }

        Utilities.SafeDestroy(ref m_TouchController);
        Utilities.SafeDestroy(ref m_PopupLabelManager);
    }
}
