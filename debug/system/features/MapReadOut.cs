using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Numerics;
using App.Data;
using App.Field;
using App.Field.Icons;
using App.Field.Maps;
using App.Field.Objects;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI;

namespace App.General;

/// <summary>
/// Over the map: the ids of blocks and lands, all that is known of one block, how fast the player walks, where the camera is.
/// And a touch that sends the player somewhere, when no positioning moves him.
/// </summary>
public sealed class MapReadOut : Component, IDragHandler, IPointerClickHandler
{
    /// <summary>The id of a land stands below its name.</summary>
    private const float PlateHeight = 64;

    [Authored] private Text m_TextMap = null!;
    [Authored] private Text m_TextMap2 = null!;
    [Authored] private Text m_TextBlock = null!;
    [Authored] private GameObject m_Location = null!;
    [Authored] private Text m_TextTitle = null!;
    [Authored] private GameObject m_Label = null!;
    [Authored] private GraphicCast m_FreeRun = null!;

    /// <summary>There only without positioning, which would take the player back.</summary>
    [Authored] private Toggle m_ToggleFreeRun = null!;

    private readonly List<RectTransform> m_Labels = [];
    private readonly List<string> m_Blocks = [];
    private Vector3 m_FreeRunPosition;
    private int m_UsedLabels;

    public bool displayBlockId { get; set; }

    /// <summary>Tells of the block in the middle of the picture.</summary>
    public bool displayBlockState { get; set; }

    public bool displaySpeedKPH { get; set; }

    public bool displayZoomLevel { get; set; }

    /// <summary>Tells where the camera stands, and how it looks down and round.</summary>
    public bool cameraManipulateDebug { get; set; }

    /// <summary>The player goes where the map is touched, without a question.</summary>
    public bool freeRunDirect { get; set; }

    private static CharacterObjectController? Player => GameWork.instance?.playerWork is { } player ? CharacterObjectManager.instance?.Get(player.uniqId) : null;

    /// <summary>Seen from high up, the map is drawn smaller than those who walk on it go.</summary>
    private Vector3 FreeRunTarget =>
        (m_FreeRunPosition / (MapManager.instance?.zoomBaseScale_Total ?? 1)) + (CameraController.instance?.rootRelativePosition ?? Vector3.Zero);

    public void SetDebugWindow(bool value) => GameObject.SetActive(value);

    /// <summary>Marks the block in the middle of the picture with the present time.</summary>
    public void MarkBlock()
    {
        if (FindMiddleBlock() is { } id)
        {
            CityBlockManager.instance!.SetBlockDateTimeNow(id);
        }
    }

    /// <summary>Touches are taken from the map.</summary>
    public void SetFreeRun(bool value)
    {
        m_FreeRun.Enabled = value;
        m_Location.SetActive(false);
    }

    /// <summary>Drags are taken, too, so that none counts as a tap.</summary>
    public void OnDrag(PointerEventData data)
    {
    }

    public void OnPointerClick(PointerEventData data)
    {
        // What lies over the map is no place on it.
        if (data.IsDragging || data.Button != PointerButton.Left || data.PointerEnter != GameObject || MainCamera.instance is not { } main)
        {
            return;
        }

        (Vector3 origin, Vector3 direction) = main.cacheCamera.ScreenToRay(data.Position);
        if (direction.Y >= 0)
        {
            // The sky is no place to go to.
            return;
        }

        m_FreeRunPosition = origin + (direction * (-origin.Y / direction.Y));
        if (freeRunDirect)
        {
            Player?.Move(FreeRunTarget);
            return;
        }

        m_TextTitle.Content = string.Create(CultureInfo.InvariantCulture, $"座標({m_FreeRunPosition.X:F1}, {m_FreeRunPosition.Y:F1}, {m_FreeRunPosition.Z:F1})");
        m_Location.SetActive(true);
    }

    public void OnClickFreeRunYes()
    {
        Player?.Move(FreeRunTarget);
        m_ToggleFreeRun.IsOn = false;
    }

    public void OnClickFreeRunWarp()
    {
        Player?.Move(FreeRunTarget, 0);
        m_ToggleFreeRun.IsOn = false;
    }

    public void OnClickFreeRunNo() => m_Location.SetActive(false);

    protected override void OnCreate()
    {
        m_Label.SetActive(false);
        m_ToggleFreeRun.Transform.Parent!.GameObject.SetActive(GPSManager.DebugSettings.invalid);
        SetFreeRun(false);
    }

    protected override void OnUpdate()
    {
        if (GPSManager.DebugSettings.invalid && EngineHost.Current.Input.WasReleased(Key.F))
        {
            m_ToggleFreeRun.IsOn = !m_ToggleFreeRun.IsOn;
        }
    }

    protected override void OnLateUpdate()
    {
        ShowMap();
        ShowIds();
    }

    private static string Describe(CityBlockManager blocks, string id)
    {
        string text = id;
        foreach (int attribute in blocks.GetAttributes(id))
        {
            if (Database.instance?.GetDebugBlockAttributeName(attribute) is { Length: > 0 } name)
            {
                text += "\n" + LocalizeManager.instance!.GetClientText(name);
            }
        }

        return text;
    }

    private static string DescribeState(CityBlockManager blocks, string id) => string.Create(CultureInfo.InvariantCulture, $"""
        {id}
        {blocks.GetBlockFlagString(id)}
        Place: {blocks.GetPlaceUniqId(id)}
        Monster: {blocks.GetMonsterUniqId(id)}
        Battle: {blocks.GetBattleDateTime(id):yyyy-MM-dd HH:mm:ss}
        Mark: {blocks.GetBlockDateTime(id):yyyy-MM-dd HH:mm:ss}
        Neighbours: {string.Join(' ', blocks.GetNeighboringCityBlockIds(id))}
        Links: {string.Join(' ', blocks.GetLinkCityBlockIds(id))}
        """);

    /// <summary>Where a point of the map is on the screen, from its middle; none when it isn't in sight.</summary>
    private static Vector2? FindOnScreen(Vector3 position)
    {
        Vector2 size = EngineHost.Current.Screen.Size;
        return MainCamera.instance?.cacheCamera.WorldToScreen(position) is { Z: > 0 } point && point.X > 0 && point.X < size.X && point.Y > 0 && point.Y < size.Y
            ? new Vector2(point.X - (size.X / 2), point.Y - (size.Y / 2)) * (Canvas.ReferenceSize.Y / size.Y)
            : null;
    }

    /// <summary>On a plate that is there only with it.</summary>
    private static void Tell(Text text, string content)
    {
        text.Content = content;
        text.Transform.Parent!.GameObject.SetActive(content.Length > 0);
    }

    private void ShowMap()
    {
        string speed = displaySpeedKPH && Player is { } player ? string.Create(CultureInfo.InvariantCulture, $"{player.speedKPH:F1} km/h ") : "";
        string zoom = displayZoomLevel && MapManager.instance is { } map && CameraController.instance is { } camera
            ? string.Create(CultureInfo.InvariantCulture, $"{ZoomLevelObserver.instance.visualLevel} {map.zoomLevel:F1} ({string.Join(' ', camera.tiles)})")
            : "";
        Tell(m_TextMap, speed + zoom);
        Tell(m_TextMap2, !cameraManipulateDebug || MainCamera.instance?.cacheTransform is not { Position: var place, LocalEulerAngles: var angles } ? "" : string.Create(
            CultureInfo.InvariantCulture, $"({place.X:F1}, {place.Y:F1}, {place.Z:F1}) {angles.X:F0}° {angles.Y:F0}°"));
        Tell(m_TextBlock, displayBlockState && FindMiddleBlock() is { } id ? DescribeState(CityBlockManager.instance!, id) : "");
    }

    private string? FindMiddleBlock()
    {
        m_Blocks.Clear();
        CityBlockManager.instance?.GetLoadedBlockIds(m_Blocks);
        string? middle = m_Blocks.MinBy(static id => FindOnScreen(CityBlockManager.instance!.GetPosition(id))?.LengthSquared() ?? float.MaxValue);
        return middle is not null && FindOnScreen(CityBlockManager.instance!.GetPosition(middle)) is not null ? middle : null;
    }

    /// <summary>As many labels as there are blocks and lands in sight.</summary>
    private void ShowIds()
    {
        m_UsedLabels = 0;
        if (displayBlockId)
        {
            if (CityBlockManager.instance is { } blocks)
            {
                m_Blocks.Clear();
                blocks.GetLoadedBlockIds(m_Blocks);
                m_Blocks.ForEach(id => ShowId(blocks.GetPosition(id), 0, Describe(blocks, id)));
            }

            foreach ((string id, PaintPercentRenderer land) in PaintPercentManager.instance?.activeUniqIdBlockDictionary ?? [])
            {
                if (land.GameObject.IsActive)
                {
                    ShowId(land.Transform.Position, PlateHeight, id);
                }
            }
        }

        for (int i = m_UsedLabels; i < m_Labels.Count; i++)
        {
            m_Labels[i].GameObject.SetActive(false);
        }
    }

    private void ShowId(Vector3 position, float below, string text)
    {
        if (FindOnScreen(position) is { } place)
        {
            RectTransform label = GetLabel(m_UsedLabels++);
            label.AnchoredPosition = place with { Y = place.Y - below };
            label.GameObject.GetComponent<Text>()!.Content = text;
        }
    }

    private RectTransform GetLabel(int index)
    {
        if (index == m_Labels.Count)
        {
            m_Labels.Add((RectTransform)GameObject.Instantiate(m_Label, Transform).Transform);
        }

        m_Labels[index].GameObject.SetActive(true);
        return m_Labels[index];
    }
}
