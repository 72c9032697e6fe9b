/*
 * Loads and assembles what a model view shows: body, shadow and action data. Setup clears the
 * former object, stores the new look and starts the loads, and each answer goes through OnLoaded,
 * which sets its bit in m_LoadedFlag. Once the three bits are set, CreateObject instantiates the
 * body, looks up its reference points, adds shadows and colliders and sets up the action player.
 * DestroyObject takes all this apart and resets the flags, so it has to run before new loads
 * begin.
 */
using System;
using System.Globalization;
using App.ActionData;
using App.Field.Effects;
using Engine;
using Fwk.Core;
using Fwk.Resource;

namespace App.Field.Models;

// Three loads run side by side; the last to arrive builds the body.
public abstract partial class BaseModelView
{
    private const string StringTag_Shadow = "shadow";
    private const string StringTag_ReferenceBottom = "refBtm";
    private const string StringTag_ReferenceMiddle = "refMid";
    private const string StringTag_ReferenceTop = "refTop";

    /// <summary>Stands for a body that is missing.</summary>
    private const string StandInModel = "Prefabs/Objects/StandIn";

    /// <summary>What every monster can do: stands for actions that are missing or damaged.</summary>
    private const string StandInActionData = "act_mon000";

    private static readonly string[] StringSeparator = ["_"];

    private LoadedFlag m_LoadedFlag;
    private GameObject? m_BodyModelPrefab;
    private GameObject? m_ShadowModelPrefab;
    private GameObject? m_BodyModelObject;
    private GameObject? m_ShadowModelObject;
    private Animator? m_Animator;
    private Animator? m_AnimatorOfFace;
    private Renderer? m_Renderer;
    private Underlay? m_CastShadow;
    private Transform? m_TransformBottom;
    private Transform? m_TransformHip;
    private Transform? m_TransformMiddle;
    private Transform? m_TransformTop;
    private Transform? m_TransformShadow;
    private Collider? m_TouchCollider;
    private Collider? m_VisibleCollider;

    /// <summary>
    /// A bit means that the answer has come, not that it holds anything: a missing shadow sets its
    /// bit too. Body, shadow and actions in that order give 2, 6 and 7, and 7 equals Loaded.
    /// </summary>
    [Flags]
    private enum LoadedFlag
    {
        None = 0,
        ActionData = 1,
        BodyModel = 2,
        ShadowModel = 4,
        Loaded = ActionData | BodyModel | ShadowModel,
    }

    /// <summary>Loads a thing of the game's; without a name it answers nothing, at once.</summary>
    public static void Load<T>(string directory, string fileName, Action<T?> onFinish)
        where T : class
    {
        if (fileName.Length == 0)
        {
            onFinish(null);
        }
        else
        {
            Resource.Load(directory + fileName, onFinish);
        }
    }

    /// <summary>Gives back what a variable holds, and empties it.</summary>
    public static void Unload<T>(ref T? asset)
        where T : class
    {
        Resource.Unload(asset);
        asset = null;
    }

    internal void Setup(string newUniqId, string newName, ModelLook newLook)
    {
        SetUniqId(newUniqId, newName);
        // Must precede the loads, since one without a name answers at once and its bit would be
        // wiped again. The look is stored before them too, because CreateObject reads its
        // colliders.
        DestroyObject();
        look = newLook;
        Load<GameObject>(GetBodyModelDirectory(), newLook.modelId.ToString(CultureInfo.InvariantCulture), OnLoadedBodyModel);
        // An empty name makes Load answer null, so a model that needs no shadow still gets its
        // ShadowModel bit and isn't held up.
        Load<GameObject>(ShadowModelDirectory, IsNeedShadowModel() ? ShadowModelName : "", prefab => Take(LoadedFlag.ShadowModel, prefab, ref m_ShadowModelPrefab));
        LoadActionData(newLook.actionId);
    }

    private void OnLoadedBodyModel(GameObject? prefab)
    {
        if (prefab is not null || IsDestroyed)
        {
            Take(LoadedFlag.BodyModel, prefab, ref m_BodyModelPrefab);
            return;
        }

        Log.Warning($"There is no model '{GetBodyModelDirectory()}{modelId}'.");
        Resource.Load<GameObject>(StandInModel, standIn => Take(LoadedFlag.BodyModel, standIn, ref m_BodyModelPrefab));
    }

    /// <summary>Effects come with the actions that show them.</summary>
    private void LoadActionData(string actionId)
    {
        if (actionId.Length == 0)
        {
            OnLoadedActionData(null);
            return;
        }

        Loader.Load(ActionDataDirectory + actionId, content =>
        {
            if (content is null && actionId != StandInActionData)
            {
                LoadActionData(StandInActionData);
            }
            else if (content is null || EffectManager.instance is null)
            {
                OnLoadedActionData(content);
            }
            else
            {
                // The ActionData bit is set only after the effects have loaded, so the body isn't
                // built before they are there.
                EffectManager.LoadEffect(content.GetEffectNames(), () => OnLoadedActionData(content));
            }
        });
    }

    private void OnLoadedActionData(ContentEntity? content)
    {
        if (!IsDestroyed)
        {
            actionDataContent = content;
            OnLoaded(LoadedFlag.ActionData);
        }
    }

    /// <summary>What arrives too late is given back.</summary>
    private void Take(LoadedFlag flag, GameObject? prefab, ref GameObject? slot)
    {
        if (IsDestroyed)
        {
            Resource.Unload(prefab);
            return;
        }

        slot = prefab;
        OnLoaded(flag);
    }

    private void OnLoaded(LoadedFlag flag)
    {
        m_LoadedFlag |= flag;
        // m_IsBuilt keeps a further answer from building a second body.
        if (m_LoadedFlag == LoadedFlag.Loaded && !m_IsBuilt)
        {
            CreateObject();
        }
    }

    private void CreateObject()
    {
        if (m_BodyModelPrefab is null)
        {
            return;
        }

        m_BodyModelObject = GameObject.Instantiate(m_BodyModelPrefab, Transform);
        m_Animator = m_BodyModelObject.GetComponentInChildren<Animator>(true);
        m_Renderer = m_BodyModelObject.GetComponentInChildren<Renderer>(true);
        m_AnimatorOfFace = m_Renderer?.GetComponent<Animator>();
        Transform body = m_BodyModelObject.Transform;
        // The hip is found by the shadow tag; there is no tag of its own for it.
        m_TransformHip = body.MatchRecursively(StringTag_Shadow, StringSeparator);
        m_TransformBottom = body.MatchRecursively(StringTag_ReferenceBottom, StringSeparator);
        m_TransformMiddle = body.MatchRecursively(StringTag_ReferenceMiddle, StringSeparator);
        m_TransformTop = body.MatchRecursively(StringTag_ReferenceTop, StringSeparator);
        CreateShadow();
        m_TouchCollider = look.touchCollider?.Generate(this, OnPointerClick);
        m_VisibleCollider = look.visibleCollider?.Generate(this, OnTriggerEnter, OnTriggerStay, OnTriggerExit);
        if (actionDataContent is not null && m_ActionPlayer is not null && GetReceiver() is { } receiver)
        {
            m_ActionPlayer.Setup(actionDataContent, receiver);
        }

        // Set before CreatedObject, so code called from there already finds the view built.
        m_IsBuilt = true;
        CreatedObject(m_Animator);
    }

    /// <summary>One lies on the ground, wherever the body hops, the other falls from it.</summary>
    private void CreateShadow()
    {
        if (m_CastShadowMaterial is not null && m_Renderer is not null)
        {
            m_CastShadow = m_Renderer.GameObject.AddComponent<Underlay>();
            m_CastShadow.Material = m_CastShadowMaterial;
        }

        // Created without a parent, so it neither follows this view nor is hidden or destroyed
        // with it. That is why its active state is copied, PlaceShadow positions it and
        // DestroyObject destroys it separately.
        m_ShadowModelObject = Utilities.Instantiate(m_ShadowModelPrefab, null);
        if (m_ShadowModelObject is not null)
        {
            m_ShadowModelObject.SetActive(GameObject.ActiveSelf);
            m_TransformShadow = m_ShadowModelObject.Transform;
            PlaceShadow();
        }
    }

    private void DestroyObject()
    {
        m_IsBuilt = false;
        m_LoadedFlag = LoadedFlag.None;
        ReleaseActionPlayer();
        Utilities.SafeDestroy(ref m_VisibleCollider);
        Utilities.SafeDestroy(ref m_TouchCollider);
        (m_TransformBottom, m_TransformHip, m_TransformMiddle, m_TransformTop, m_TransformShadow) = (null, null, null, null, null);
        (actionDataContent, m_Animator, m_AnimatorOfFace, m_Renderer, m_CastShadow) = (null, null, null, null, null);
        // Unload also empties the fields, so CreateObject can't build from a former look's prefab
        // if the next load brings none.
        Unload(ref m_ShadowModelPrefab);
        Unload(ref m_BodyModelPrefab);
        Utilities.SafeDestroy(ref m_ShadowModelObject);
        // Takes the Underlay with it, which was added to the body's renderer object; its field
        // only had to be emptied.
        Utilities.SafeDestroy(ref m_BodyModelObject);
    }
}
