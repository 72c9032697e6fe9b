using System.Collections.Generic;
using System.Numerics;
using App.Field.Icons;
using App.Work;
using Engine;
using Fwk.Math;
using Kxblock;

namespace App.Field.Maps;

/// <summary>A land of the map seen from far off, gathered from all tiles in which some of it lies: its colour and its label tell how much of it is open.</summary>
public abstract class AreaBlock
{
    private readonly Dictionary<TileCoord, AreaBlockBuilder> m_BuilderDictionary = [];
    private string m_Name = "";
    private Vector2d m_Location;
    private Vector3 m_Position;
    private bool m_Drag;
    private bool m_Visible;

    public string uniqId { get; private set; } = "";

    public Dictionary<TileCoord, AreaBlockBuilder> builderDictionary => m_BuilderDictionary;

    /// <summary>Gets the block's id and where it lies.</summary>
    public System.Action<string, Vector3>? onPointerClick { private get; set; }

    protected abstract PaintPercentManager.Category category { get; }

    /// <summary>Under which the game's state keeps the percents of its like.</summary>
    private int percentLevel => (int)category + 1;

    public void InitializeBlock(string uniqId, TileBlock block)
    {
        this.uniqId = uniqId;
        m_Name = block.Name;
        m_Location = block.RepresentativePoint is { } point ? new Vector2d(point.Lat, point.Lng) : default;
        m_Position = Convert.CalculateWorldPosition(MapLocationObserver.instance?.centerLocation ?? default, m_Location);
    }

    /// <summary>A tile has one piece only.</summary>
    public void AddBuilder(TileCoord tileCoord, AreaBlockBuilder builder) => m_BuilderDictionary.TryAdd(tileCoord, builder);

    public AreaBlockBuilder? RemoveBuilder(TileCoord tileCoord) => m_BuilderDictionary.Remove(tileCoord, out AreaBlockBuilder? builder) ? builder : null;

    /// <summary>Takes the touches of a piece that was built.</summary>
    public void AddCollider(AreaBlockBuilder builder)
    {
        foreach (BlockCollider collider in builder.blockColliderList)
        {
            collider.RemoveEventListeners();
            collider.AddEventListener(BlockCollider.EventType.PointerDown, OnPointerDown);
            collider.AddEventListener(BlockCollider.EventType.BeginDrag, OnBeginDrag);
            collider.AddEventListener(BlockCollider.EventType.PointerClick, OnPointerClick);
        }
    }

    /// <summary>No tile has any of it now.</summary>
    public void FinalizeBlock()
    {
        m_BuilderDictionary.Clear();
        SetLabel(false, 0);
    }

    /// <summary>Once a frame.</summary>
    public void UpdateRenderer(AreaBlockUpdateParameters parameters)
    {
        int percent = GameWork.instance?.GetBlockPaintPercent(percentLevel, uniqId) ?? 0;
        parameters.groundColor = MapUtilities.CalcAreaColor(parameters.mapColorSetting, float.Clamp(percent * 0.01f, 0, 1));
        parameters.edgeColor = MapUtilities.GetEdgeColor(parameters.mapColorSetting);

        bool isSeen = false;
        foreach (AreaBlockBuilder builder in m_BuilderDictionary.Values)
        {
            builder.UpdateRenderer(parameters);
            isSeen |= builder.isVisible;
        }

        SetLabel(isSeen && parameters.displayPaintPercent, percent);
    }

    public void OnResetPosition(Vector3 worldShift) => m_Position += worldShift;

    /// <summary>Asks for the block's label.</summary>
    protected virtual void GetLabel(PaintPercentManager labels, string name, int percent, Vector2d location) =>
        labels.Get(uniqId, name, percent, location, firstOpen: true, openMode: true, null, category);

    private void SetLabel(bool visible, int percent)
    {
        if (PaintPercentManager.instance is not { } labels || !(visible || m_Visible))
        {
            return;
        }

        if (!visible)
        {
            labels.Release(uniqId);
        }
        else if (m_Visible)
        {
            labels.SetPercent(uniqId, percent);
        }
        else
        {
            GetLabel(labels, m_Name, percent, m_Location);
        }

        m_Visible = visible;
    }

    // A drag that ends elsewhere brings no click.
    private void OnPointerDown(PointerEventData eventData) => m_Drag = false;

    private void OnBeginDrag(PointerEventData eventData) => m_Drag |= eventData.Button == PointerButton.Left;

    private void OnPointerClick(PointerEventData eventData)
    {
        if (eventData.Button == PointerButton.Left && !m_Drag)
        {
            onPointerClick?.Invoke(uniqId, m_Position);
        }
    }
}
