using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;
using Fwk.Math;
using Kxblock;

namespace App.Field.Maps;

/// <summary>A city block, however many tiles it lies in: what the server says of it, and what fingers do to it. Its builders draw it, one for each tile.</summary>
public sealed partial class CityBlock
{
    private readonly Dictionary<TileCoord, CityBlockBuilder> m_BuilderDictionary = [];
    private BlockFlag m_BlockFlag;
    private int m_GroundValue;
    private int m_PropValue;
    private int m_PropType;
    private bool m_SelectedValue;

    /// <summary>The player's time of the last fight here.</summary>
    public DateTime battleDateTime { get; set; }

    /// <summary>A time that a developer has marked it with.</summary>
    public DateTime? debugDateTime { get; set; }

    public string uniqId { get; private set; } = "";

    /// <summary>The monster that guards it; empty for none.</summary>
    public string monsterUniqId { get; set; } = "";

    /// <summary>Its shop; empty for none.</summary>
    public string placeUniqId { get; private set; } = "";

    public string sectionBlockId { get; private set; } = "";

    /// <summary>What it costs to open it from afar.</summary>
    public int remoteRequiredVmp { get; private set; }

    /// <inheritdoc cref="remoteRequiredVmp"/>
    public long remoteRequiredWalkStone { get; private set; }

    /// <summary>What it costs to close it again.</summary>
    public int resetRequiredVmp { get; private set; }

    /// <inheritdoc cref="resetRequiredVmp"/>
    public long resetRequiredWalkStone { get; private set; }

    public Color selectedColor { get; private set; } = Color.White;

    /// <summary>The blocks at the other ends of its lines.</summary>
    public string[] linkCityBlockIds { get; private set; } = [];

    public string[] neighboringCityBlockIds { get; private set; } = [];

    /// <summary>What kind of ground it is; told to developers only.</summary>
    public int[] attributes { get; private set; } = [];

    /// <summary>Latitude and longitude of its middle.</summary>
    public Vector2d location { get; private set; }

    /// <summary>Its middle in the game.</summary>
    public Vector3 position { get; private set; }

    /// <summary>Where a finger touched it last.</summary>
    public Vector3 clickedPosition { get; set; }

    /// <summary>Where it tells what it gave.</summary>
    public Vector3 popupPosition { get; set; }

    public Dictionary<TileCoord, CityBlockBuilder> builderDictionary => m_BuilderDictionary;

    /// <summary>A request about it is on its way.</summary>
    public bool connecting { get => Has(BlockFlag.Connecting); set => SetFlag(ref m_BlockFlag, BlockFlag.Connecting, value); }

    /// <summary>The server has told of it.</summary>
    public bool initialized => Has(BlockFlag.Initialized);

    public bool visited => Has(BlockFlag.Visited);

    public bool fantasized => Has(BlockFlag.Fantasized);

    public bool isHarvestable => Has(BlockFlag.Harvest);

    public bool haveMonsterGuardian => Has(BlockFlag.MonsterGuardian);

    public bool isPlaceActive => Has(BlockFlag.PlaceActive);

    public bool remoteTapEnabled { get => Has(BlockFlag.RemoteTapEnabled); set => SetFlag(ref m_BlockFlag, BlockFlag.RemoteTapEnabled, value); }

    public bool canMonsterEncounter => HasFlagOR(m_BlockFlag, BlockFlag.MonsterEncounter | BlockFlag.MonsterGuardian);

    /// <summary>A tap of the player opens it or brings its harvest in.</summary>
    public bool isTapTarget => initialized && !connecting && (visited ? !fantasized || isHarvestable : Has(BlockFlag.Selected));

    /// <summary>How it is now, for developers.</summary>
    public string debugBlockFlagString => m_BlockFlag.ToString();

    public static void SetFlag(ref BlockFlag e, BlockFlag f, bool on) => e = on ? e | f : e & ~f;

    public static bool HasFlagAND(BlockFlag e, BlockFlag f) => (e & f) == f;

    public static bool HasFlagOR(BlockFlag e, BlockFlag f) => (e & f) != 0;

    /// <summary>Takes over what a tile says of it.</summary>
    public void InitializeBlock(string blockId, TileBlock block)
    {
        uniqId = blockId;
        m_BlockFlag = BlockFlag.None;
        monsterUniqId = "";
        placeUniqId = block.RepresentativePlace;
        sectionBlockId = block.Lv2ParentBlockId;
        location = block.RepresentativePoint is { } point ? new Vector2d(point.Lat, point.Lng) : Vector2d.zero;
        ForcePositionUpdate();
        linkCityBlockIds = [.. block.Links.Select(static link => link.BlockId)];
        neighboringCityBlockIds = [.. block.Neighbors];
        attributes = [.. block.Attributes];
    }

    /// <summary>The origin has moved.</summary>
    public void ForcePositionUpdate()
    {
        if (MapLocationObserver.instance is { } observer)
        {
            popupPosition = position = Convert.CalculateWorldPosition(observer.centerLocation, location);
        }
    }

    /// <summary>The first one of a tile stays.</summary>
    public void AddBuilder(TileCoord tileCoord, CityBlockBuilder builder) => m_BuilderDictionary.TryAdd(tileCoord, builder);

    public CityBlockBuilder? RemoveBuilder(TileCoord tileCoord) => m_BuilderDictionary.Remove(tileCoord, out CityBlockBuilder? builder) ? builder : null;

    public void FinalizeBlock()
    {
        foreach (CityBlockBuilder builder in m_BuilderDictionary.Values)
        {
            RemoveCollider(builder);
        }

        m_BuilderDictionary.Clear();
    }

    /// <summary>Brings a piece that was just built up to date.</summary>
    public void InitializeCopy(CityBlockBuilder dst, bool remoteView)
    {
        RemoteViewType type = GetRemoteViewType(remoteView);
        dst.SetGroundParameters(m_GroundValue, clickedPosition, type, false);
        dst.SetPropParameters(m_PropValue, shopLocation, uniqId, type, false, false);
        dst.SetSelectedParameters(m_SelectedValue, selectedColor);
    }

    /// <summary>Some kinds of ground lie out of reach while blocks are opened from afar.</summary>
    public RemoteViewType GetRemoteViewType(bool remoteView) => remoteView && m_PropType == 1 ? RemoteViewType.Monochrome : RemoteViewType.Normal;

    /// <summary>Once a frame.</summary>
    public void UpdateRenderer(CityBlockUpdateParameters updateParameters)
    {
        UpdateLongTap();
        foreach (CityBlockBuilder builder in m_BuilderDictionary.Values)
        {
            builder.UpdateRenderer(updateParameters);
        }
    }

    private bool Has(BlockFlag flag) => HasFlagAND(m_BlockFlag, flag);
}
