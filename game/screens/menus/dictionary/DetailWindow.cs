/*
 * Shows one befriended monster as a model that can be turned, with its name, number, text and
 * counts. Open wakes the window and its stage, takes the back key and calls Setup, which fills the
 * texts and has LoadModel fetch the prefab; the model appears only when that load ends. OnUpdate
 * then drives the AnimationPlayer. Close and OnDestroy both give the back key up and cancel a load
 * still under way.
 */
using System;
using System.Globalization;
using System.Numerics;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Resource;
using Fwk.Scene;

namespace App.Sequence.MonsterDictionary;

/// <summary>One monster on its stage: a drag turns it, a tap makes it move. The text below can be folded away.</summary>
public sealed class DetailWindow : Component
{
    /// <summary>
    /// Guards the load's callback: after a newer load, Close or OnDestroy, an older answer comes to
    /// nothing.
    /// </summary>
    private readonly Latest m_Latest = new();

    [Authored] private MonsterView m_MonsterViewPrefab = null!;

    /// <summary>Degrees for each unit of the interface.</summary>
    [Authored] private float m_DragSensitivity = 1;

    /// <summary>Seconds in which one movement becomes another.</summary>
    [Authored] private float m_TransitionTime = 1;
    [Authored] private Text m_TextName = null!;
    [Authored] private Text m_TextIndex = null!;
    [Authored] private Text m_TextDescription = null!;
    [Authored] private Text m_TextDefeatCount = null!;
    [Authored] private Text m_TextFriendCount = null!;
    [Authored] private Color m_ColorDefeatCount;
    [Authored] private GameObject m_Window = null!;
    [Authored] private AttributeIconList m_AttributeIconList = null!;

    private MonsterView m_MonsterView = null!;
    private GameObject? m_Model;
    /// <summary>
    /// Null while no model stands there, and for a model without an idle clip; taps and updates
    /// then do nothing.
    /// </summary>
    private AnimationPlayer? m_AnimationPlayer;

    /// <param name="work">A friend.</param>
    /// <param name="onBack">What the back key does.</param>
    public void Open(MonsterDexWork work, Action onBack)
    {
        GameObject.SetActive(true);
        // The text may have been folded away for the monster before.
        m_Window.SetActive(true);
        // OnCreate makes the stage, so it must have run by now.
        m_MonsterView.GameObject.SetActive(true);
        BackKey.instance?.Push(GameObject, _ => onBack());
        Setup(work);
    }

    public void Close()
    {
        BackKey.instance?.Remove(GameObject);
        // A load that ended after this would put a model on the hidden stage.
        m_Latest.Cancel();
        DestroyModel();
        m_MonsterView.GameObject.SetActive(false);
        GameObject.SetActive(false);
    }

    public void OnClickModel() => m_AnimationPlayer?.PlayRandom();

    public void OnClickWindow() => m_Window.SetActive(!m_Window.ActiveSelf);

    public void OnDragModel(GameObject target, PointerEventData data)
    {
        if (!m_Model.IsNull())
        {
            float way = data.Delta.X * Canvas.UnitsPerPixel;
            // The turn runs against the sign of the drag: 30 units along X at a sensitivity of 0.5
            // make -15 degrees about the upright axis.
            m_Model.Transform.LocalRotation *= Rotations.Euler(0, -way * m_DragSensitivity, 0);
        }
    }

    protected override void OnCreate() => m_MonsterView = GameObject.Instantiate(m_MonsterViewPrefab);

    protected override void OnUpdate() => m_AnimationPlayer?.Update(Time.Delta);

    protected override void OnDestroy()
    {
        BackKey.instance?.Remove(GameObject);
        m_Latest.Cancel();
        m_MonsterView.GameObject.Destroy();
    }

    private void Setup(MonsterDexWork work)
    {
        LocalizeManager texts = LocalizeManager.instance!;
        // At least three digits: 7 becomes 007, 1234 stays as it is.
        m_TextIndex.Content = work.collectionNo.ToString("D3", CultureInfo.InvariantCulture);
        m_TextName.Content = TextTag.Replace(m_TextName, texts.GetServerText(work.nameTextId));
        m_TextDescription.Content = texts.GetServerText(work.descriptionTextId);
        m_TextDefeatCount.Content = Write("MONSTER_PICTBOOK_WIN_COUNT", work.defeatedCount);
        m_TextFriendCount.Content = Write("MONSTER_PICTBOOK_FRIEND_COUNT", work.friendCount);
        m_AttributeIconList.Setup(work);
        LoadModel(work.prefabId.ToString(CultureInfo.InvariantCulture), model => model.Transform.LocalScale = new Vector3(work.scaleDrip));
    }

    /// <summary>A number in its own colour, after what it counts.</summary>
    private string Write(string textId, int count)
    {
        // Each channel from 0 to 1 becomes two hexadecimal digits, cut down and not rounded: 0.5
        // gives 127, written 7F. A channel of 2 would give three digits, 1FE, and break the tag.
        Color color = m_ColorDefeatCount;
        return string.Create(
            CultureInfo.InvariantCulture,
            $"{Texts.Get(textId)}<color=#{(int)(color.R * 255):X2}{(int)(color.G * 255):X2}{(int)(color.B * 255):X2}{(int)(color.A * 255):X2}>{count}</color>");
    }

    /// <summary>Of several that are asked for in a row only the last one comes onto the stage.</summary>
    private void LoadModel(string fileName, Action<GameObject> onLoaded)
    {
        DestroyModel();
        Resource.Load("Prefabs/Objects/Monsters/" + fileName, true, m_Latest.Take<GameObject?>(template =>
        {
            m_Model = Utilities.Instantiate(template, m_MonsterView.modelRoot);
            // Where nothing could be made the texts stay and the stage is empty.
            if (m_Model is not null)
            {
                Utilities.SetLayerAll(m_Model.Transform, Layers.Find("MonsterDictionary"));
                onLoaded(m_Model);
                // Comes last, as its constructor switches the Animator off and shows the first
                // idle pose itself.
                m_AnimationPlayer = AnimationPlayer.Create(m_Model.GetComponent<Animator>(), m_TransitionTime);
            }
        }));
    }

    private void DestroyModel()
    {
        // Dropped together with the model, so that OnUpdate no longer drives an Animator that is
        // gone.
        m_AnimationPlayer = null;
        Utilities.SafeDestroy(ref m_Model);
    }
}
