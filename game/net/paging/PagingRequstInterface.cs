using System;

namespace App.General.PagingRequstInterface;

/// <summary>Gives a long list page by page, as the server filters and sorts it.</summary>
public interface IPaging<TResponse, TSort, TFilter>
{
    /// <summary>Takes effect with the next page.</summary>
    TFilter filter { get; set; }

    /// <inheritdoc cref="filter"/>
    TSort sort { get; set; }

    /// <param name="limit">Most items.</param>
    /// <param name="offset">The first one's place in the list.</param>
    /// <param name="onFinish">Gets the page and how long the whole list is.</param>
    void GetPaging(int limit, int offset, Action<TResponse, int> onFinish);
}

/// <summary>Marks what a source gives.</summary>
public interface IResponse;

/// <summary>Marks what a source filters by.</summary>
public interface IFilter;

/// <summary>Marks what a source sorts by.</summary>
public interface ISort;
