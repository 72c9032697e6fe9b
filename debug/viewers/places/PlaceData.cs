using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using App.Data;
using App.Work;

namespace App.Sequence.Viewer.PlaceViewer;

/// <summary>A model of places, with all kinds of places that look like it.</summary>
public sealed class PlaceData : ModelEntry
{
    private const float TurnSpeed = 10;

    private PlaceData(int prefabID, BlockPlaceData[] rows)
        : base(prefabID, prefabID.ToString(CultureInfo.InvariantCulture), $"Prefabs/Objects/Places/{prefabID}", TurnSpeed)
    {
        baseBlockPlaceData = rows[0];
        infoList = [.. rows.Select(row => new PlaceInfo(WorkText.Get(row.nameTextId), GetState(row, prefabID))).OrderBy(static info => info.modelState)];
    }

    /// <summary>How a kind of places uses the model.</summary>
    public enum ModelState
    {
        Active = 0,
        Inactive = 1,
        Both = 2,
    }

    /// <summary>The first that looks like it says what can be touched.</summary>
    public BlockPlaceData baseBlockPlaceData { get; }

    public PlaceInfo[] infoList { get; }

    public static IEnumerable<PlaceData> CreateList(IReadOnlyCollection<BlockPlaceData> rows) => rows
        .SelectMany(static row => (int[])[row.prefabIdActive, row.prefabIdInactive])
        .Where(static id => id != 0)
        .Distinct()
        .Order()
        .Select(id => new PlaceData(id, [.. rows.Where(row => row.prefabIdActive == id || row.prefabIdInactive == id)]));

    private static ModelState GetState(BlockPlaceData row, int prefabID) =>
        row.prefabIdActive != prefabID ? ModelState.Inactive : row.prefabIdInactive == prefabID ? ModelState.Both : ModelState.Active;

    public sealed record PlaceInfo(string name, ModelState modelState);
}
