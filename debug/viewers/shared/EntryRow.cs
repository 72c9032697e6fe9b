using Engine;

namespace App.Sequence.Viewer;

/// <summary>A row of a viewer's list: as many entries as it has cells.</summary>
public sealed class EntryRow : Component
{
    [Authored] private EntryCell[] m_Cells = [];

    public EntryCell[] cells => m_Cells;
}
