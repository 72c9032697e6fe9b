/*
 * Runs one action at a time on a model and provides the stage on which it plays. OnCreate prepares
 * the layers, the screen effect and the callback for the end; Setup then takes a model with its
 * content, and Play starts one of that content's actions by name. OnUpdate moves the executor on,
 * which works on a receiver made with this object as its stage. At the end OnActionFinish stops
 * the model and may start the same action again. Release breaks off what plays, both before a new
 * model and on destruction.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using App.ActionData;
using App.Data;
using App.Field.Effects;
using App.General;
using App.Sequence.Battle;
using App.Sequence.Battle.Actions;
using App.Sequence.Battle.Effects;
using Engine;
using Fwk.Core;

namespace App.Sequence.Viewer.ActionViewer;

/// <summary>Plays actions as a fight does, on a model that fights nobody: every blow lands, and places that can be hit show their edges.</summary>
public sealed partial class ActionPlayer : Component, IScreenplay
{
    /// <summary>
    /// Seconds in one frame, so times are divided by it: 0.5 seconds are 30 frames.
    /// </summary>
    private const float secToFrame = 1 / 60f;

    private static readonly string[] s_Separator = ["_"];

    /// <summary>At what monsters aim: the camera.</summary>
    [Authored] private Transform m_TransformMonsterAttackTarget = null!;

    /// <summary>The same, when it is to stay where it is.</summary>
    [Authored] private Transform m_TransformVirtualMonsterAttackTarget = null!;
    [Authored] private GameObject m_ScreenEffectTemplate = null!;

    private readonly ActionExecutor m_ActionExecutor = new();
    private readonly Dictionary<string, Transform> m_VirtualNodeDictionary = [];
    /// <summary>
    /// Holds one helper node for each anchor name. They outlive a change of model, and Setup only
    /// points them at the new body.
    /// </summary>
    private readonly Dictionary<string, VirtualNodeTransform> m_VirtualNodeTransformCache = [];
    private int m_LayerScreenEffect;
    private int m_LayerMonster;
    private ScreenEffect m_ScreenEffect = null!;
    private ContentEntity? m_Content;
    private IReceiver? m_Receiver;
    private Animator? m_Animator;
    private string m_CurrentActionName = "";
    private bool m_IsPlaying;
    private bool m_UseVirtualTarget;
    private bool m_InterpolateAnimation = true;
    private float m_Speed = 1;

    /// <summary>Begins the action anew when it ends.</summary>
    public bool loop { get; set; }

    public Transform monsterAttackTarget => m_TransformMonsterAttackTarget;

    public bool useVirtualTarget
    {
        set
        {
            m_UseVirtualTarget = value;
            ChooseTarget();
        }
    }

    /// <summary>Without it the model stands still.</summary>
    public bool interpolateAnimation
    {
        set
        {
            m_InterpolateAnimation = value;
            SetAnimatorSpeed(value ? 1 : 0);
        }
    }

    public float speed
    {
        set
        {
            // Below 0 counts as 0, so that time doesn't run backwards. While nothing plays the
            // value is only stored, and a stopped model stays still.
            m_Speed = MathF.Max(value, 0);
            if (m_IsPlaying)
            {
                SetAnimatorSpeed(m_Speed);
            }
        }
    }

    /// <summary>Of the current action, in frames of a sixtieth of a second.</summary>
    public int elapsedFrame => ToFrames(MathF.Min(m_ActionExecutor.elapsedTime, m_ActionExecutor.totalTime));

    public int totalFrame => ToFrames(m_ActionExecutor.totalTime);

    /// <summary>Takes another model with its actions. What plays ends.</summary>
    public void Setup(Animator? animator, ContentEntity content, ActionFileData data)
    {
        // Comes before the fields change, so that the old action ends while its own model and
        // receiver are still in place.
        Release();
        (m_Animator, m_Content) = (animator, content);
        m_Receiver = data.isPlayer ? new PlayerActionReceiver(this) : new MonsterActionReceiver(this);
        EffectManager.LoadEffect(content.GetEffectNames(), null);
        if (animator is not null)
        {
            // Without a database or a row for this id the height is 0, and the top node has no
            // offset from its anchor.
            CreateVirtualNodes(animator.Transform, Database.instance?.GetMonsterData(data.id)?.refTopY ?? 0);
        }
    }

    /// <summary>From its start. An action that the file lacks changes nothing.</summary>
    public void Play(string actionName)
    {
        // Before the first Setup there is no content, so the search runs over an empty array and
        // nothing plays. Setup sets content and receiver together, which is why the receiver can't
        // be null below.
        if (Array.Find(m_Content?.actionEntities ?? [], action => action.name == actionName) is { } action)
        {
            DestroyCollisions();
            (m_CurrentActionName, m_IsPlaying) = (actionName, true);
            m_ActionExecutor.Setup(action, m_Receiver!);
        }
    }

    /// <summary>Ends what plays, with all that it shows.</summary>
    public void Release()
    {
        // Raised around the executor's release, so that anything it calls meanwhile can tell
        // breaking off from a normal end.
        isEnd = true;
        m_ActionExecutor.Release();
        isEnd = m_IsPlaying = false;
        DestroyCollisions();
    }

    protected override void OnCreate()
    {
        m_LayerScreenEffect = Layers.Find("ScreenEffect");
        m_LayerMonster = Layers.Find("Monster");
        m_ActionExecutor.onFinished = OnActionFinish;
        m_ScreenEffect = Utilities.Instantiate<ScreenEffect>(m_ScreenEffectTemplate)!;
    }

    /// <summary>
    /// At speed 0 no time passes for the action, and it stays where it is.
    /// </summary>
    protected override void OnUpdate() => m_ActionExecutor.Update(Time.Delta * m_Speed);

    protected override void OnDestroy()
    {
        Release();
        m_ScreenEffect.GameObject.Destroy();
        // The target may hang on a camera outside this object and wouldn't go with it, so it is
        // destroyed by name.
        Utilities.Destroy(m_TransformMonsterAttackTarget.GameObject);
    }

    /// <summary>
    /// Rounds instead of cutting off, so that a quotient such as 29.99999 still counts as 30.
    /// Halves go up: 2.5 gives 3.
    /// </summary>
    private static int ToFrames(float seconds) => (int)MathF.Round(seconds / secToFrame, MidpointRounding.AwayFromZero);

    private void OnActionFinish()
    {
        // The flag and the animator are reset before the loop begins anew. Play sets the flag
        // again, and resetting afterwards would mark a playing action as stopped and freeze its
        // model.
        m_IsPlaying = false;
        SetAnimatorSpeed(0);
        if (loop)
        {
            Play(m_CurrentActionName);
        }
    }

    private void SetAnimatorSpeed(float value)
    {
        if (!m_Animator.IsNull())
        {
            m_Animator.Speed = value;
        }
    }

    /// <summary>
    /// Replaces just the camera's entry, so the target can be switched before or after the other
    /// nodes are made. The next lookup finds the new one.
    /// </summary>
    private void ChooseTarget() =>
        m_VirtualNodeDictionary[Stage.VirtualNodeNameOfCamera] = m_UseVirtualTarget ? m_TransformVirtualMonsterAttackTarget : m_TransformMonsterAttackTarget;

    private void CreateVirtualNodes(Transform body, float topHeight)
    {
        ChooseTarget();
        m_VirtualNodeDictionary[IScreenplay.VirtualNodeNameOfScreen] = m_ScreenEffect.pointLineRenderer.Transform;
        m_VirtualNodeDictionary[Stage.VirtualNodeNameOfBottom] = CreateVirtualNode(body, "refBtm", Vector3.Zero, true);
        m_VirtualNodeDictionary[Stage.VirtualNodeNameOfMiddle] = CreateVirtualNode(body, "refMid", Vector3.Zero, false);
        m_VirtualNodeDictionary[Stage.VirtualNodeNameOfTop] = CreateVirtualNode(body, "refTop", new Vector3(0, topHeight, 0), false);
        m_VirtualNodeDictionary[Stage.VirtualNodeNameOfRoot] = body;
    }

    /// <summary>One for each part of a body follows that of whoever acts now.</summary>
    private Transform CreateVirtualNode(Transform body, string anchorName, Vector3 offset, bool isGrounded)
    {
        if (!m_VirtualNodeTransformCache.TryGetValue(anchorName, out VirtualNodeTransform? node))
        {
            m_VirtualNodeTransformCache[anchorName] = node = new GameObject($"VirtualNode-{anchorName}", Transform).AddComponent<VirtualNodeTransform>();
        }

        // A model without this anchor is followed at its root, so that each name still has a node.
        node.target = body.MatchRecursively(anchorName, s_Separator) ?? body;
        (node.lookAt, node.offset, node.isGrounded) = (MainCamera.instance?.cacheTransform, offset, isGrounded);
        return node.Transform;
    }
}
