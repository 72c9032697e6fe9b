using App.Work;

namespace App.Sequence.EquipmentCustomization;

/// <summary>A row of a sort window.</summary>
/// <param name="textId">Its client text.</param>
/// <param name="sort">The order that it stands for.</param>
/// <param name="links">What it leads to instead.</param>
internal sealed record SortSetting(string textId, ItemSortFilter.Sort sort, SortSetting[]? links = null);
