/*
 * Lists the models of places and shows the chosen one together with a text and a drawn shape of
 * its collider. The list calls Show, which writes the text at once and asks m_PlaceModel for the
 * model; CreateCollider is the callback that receives it and hangs the shape below it. Both
 * toggles act on the shape made last through ShowCollision, which also gives a new shape the
 * toggles' present state.
 */
using System;
using System.Globalization;
using System.Linq;
using System.Numerics;
using System.Text;
using App.Data;
using App.Field;
using App.UI;
using Engine;

namespace App.Sequence.Viewer.PlaceViewer;

/// <summary>The list of houses. The chosen one stands on the stage, with the edges of what can be touched.</summary>
public sealed class View : ViewerView
{
    private const int ShownThroughEverything = 8;
    private const int HiddenByWhatIsNearer = 4;

    [Authored] private EntryList m_PlaceList = null!;
    [Authored] private Text m_PlaceInfoText = null!;
    [Authored] private Toggle m_SwitchCollision = null!;
    [Authored] private Toggle m_SwitchCollisionClairvoyance = null!;

    private StageModel m_PlaceModel = null!;
    /// <summary>
    /// Null until the first model has come, though the toggles can be switched before that.
    /// </summary>
    private PrimitiveRenderer? m_PrimitiveRenderer;

    protected override void OnCreate() => m_PlaceModel = Owns(new StageModel());

    public override void Setup()
    {
        m_SwitchCollision.OnValueChanged.AddListener(_ => ShowCollision());
        m_SwitchCollisionClairvoyance.OnValueChanged.AddListener(_ => ShowCollision());
        // Without a database the list is just empty. The search looks for digits anywhere in the
        // id: "12" finds 12, 120 and 312.
        m_PlaceList.Setup(
            PlaceData.CreateList([.. Database.instance?.blockPlaceDataDictionary?.Values ?? Enumerable.Empty<BlockPlaceData>()]),
            static (entry, text) => entry.idText.Contains(text, StringComparison.Ordinal),
            Show,
            ("ID順", static entry => entry.id));
    }

    private static string GetInfo(PlaceData place)
    {
        // Several rows may share the model; the collider's figures, here and in the drawn shape,
        // are those of the first one only.
        BlockPlaceData data = place.baseBlockPlaceData;
        StringBuilder text = new(Separator);
        Add("ID", data.id.ToString());
        text.Append("\n<b><color=red>★</color>Collision</b>");
        // A number outside the enum, such as 3, is printed as that number, and CreateCollider
        // draws it as a capsule.
        Add("Shape", ((ColliderShape)data.colliderShape).ToString());
        Add("Radius, Height", string.Create(CultureInfo.InvariantCulture, $"{data.colliderRadius}, {data.colliderHeight}"));
        Add("Center(Y, Z)", string.Create(CultureInfo.InvariantCulture, $"{data.colliderCenterY}, {data.colliderCenterZ}"));
        text.Append("\n<b><color=red>★</color>参照しているプレイス</b>\n");
        foreach (PlaceData.PlaceInfo info in place.infoList)
        {
            text.Append($"　{info.modelState}:{info.name}\n");
        }

        return text.Append(Separator).ToString();

        void Add(string title, string value) => text.Append($"\n<b><color=red>★</color>{title}</b>\n　{value}");
    }

    private void Show(Entry entry)
    {
        // The cast holds because Setup fills the list from PlaceData.CreateList.
        PlaceData place = (PlaceData)entry;
        m_PlaceInfoText.Content = GetInfo(place);
        m_PlaceModel.Show(place.path, stage.parentModelView, model => CreateCollider(model, place.baseBlockPlaceData));
    }

    /// <summary>A house that can't be touched has a small ball at its foot.</summary>
    private void CreateCollider(GameObject model, BlockPlaceData data)
    {
        PrimitiveRenderer shape = new GameObject("Collider", model.Transform).AddComponent<PrimitiveRenderer>();
        ColliderShape kind = (ColliderShape)data.colliderShape;
        if (kind != ColliderShape.None)
        {
            bool isSphere = kind == ColliderShape.Sphere;
            shape.primitiveType = isSphere ? PrimitiveRenderer.PrimitiveType.SPHERE : PrimitiveRenderer.PrimitiveType.CAPSULE;
            // A sphere ignores the height: radius 2 and height 5 give (2, 2, 2), for a capsule (2,
            // 5, 2).
            shape.size = new Vector3(data.colliderRadius, isSphere ? data.colliderRadius : data.colliderHeight, data.colliderRadius);
            shape.center = new Vector3(0, data.colliderCenterY, data.colliderCenterZ);
        }

        m_PrimitiveRenderer = shape;
        ShowCollision();
    }

    private void ShowCollision()
    {
        if (!m_PrimitiveRenderer.IsNull())
        {
            m_PrimitiveRenderer.GameObject.SetActive(m_SwitchCollision.IsOn);
            m_PrimitiveRenderer.zTest = m_SwitchCollisionClairvoyance.IsOn ? ShownThroughEverything : HiddenByWhatIsNearer;
        }
    }
}
