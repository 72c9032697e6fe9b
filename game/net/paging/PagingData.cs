namespace App.General;

/// <summary>Which part of a list a page is.</summary>
/// <param name="totalCount">Length of the whole list.</param>
/// <param name="offset">Where the page begins.</param>
public readonly record struct PagingData(int totalCount, int offset);
