/*
 * Maps the bag's sort choices onto the shared ItemSortFilter. Choices that name a kind use the
 * overload taking an ItemKind2, while ItemId and Get use the one taking a plain sort. Get also
 * serves a value without an arm of its own.
 */
using System;
using System.Collections.Generic;
using App.Work;

namespace App.Sequence.ItemBox;

/// <summary>The bag's tabs, and the orders in which each can be shown.</summary>
public static class ItemBoxSortFilter
{
    /// <summary>
    /// The numbers are cast straight to MyInventory.Filter for the request and index the view's
    /// array of sort choices, so they must match that enum and run from 0 without gaps.
    /// </summary>
    public enum Filter
    {
        All = 0,
        Tool = 1,
        Equipment = 2,
        Material = 3,
    }

    /// <summary>From <see cref="Weapon"/> on, that kind comes first.</summary>
    public enum Sort
    {
        Get = 0,
        ItemId = 1,
        Weapon = 2,
        Shield = 3,
        Armor = 4,
        Accessory = 5,
        Orb = 6,
    }

    /// <inheritdoc cref="ItemSortFilter.Order{T}(IEnumerable{T}, Func{T, ItemWork?}, ItemSortFilter.Sort)"/>
    public static T[] Order<T>(IEnumerable<T> entries, Func<T, ItemWork?> getItem, Sort sort) => sort switch
    {
        Sort.Weapon => ItemSortFilter.Order(entries, getItem, ItemKind2.Weapon),
        Sort.Shield => ItemSortFilter.Order(entries, getItem, ItemKind2.Shield),
        Sort.Armor => ItemSortFilter.Order(entries, getItem, ItemKind2.Protector),
        Sort.Accessory => ItemSortFilter.Order(entries, getItem, ItemKind2.Accessory),
        Sort.Orb => ItemSortFilter.Order(entries, getItem, ItemKind2.Orb),
        Sort.ItemId => ItemSortFilter.Order(entries, getItem, ItemSortFilter.Sort.ItemId),
        _ => ItemSortFilter.Order(entries, getItem, ItemSortFilter.Sort.Get),
    };
}
