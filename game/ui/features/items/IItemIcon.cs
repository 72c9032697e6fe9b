using App.Work;

namespace App.UI;

/// <summary>An icon whose item can be dragged away.</summary>
public interface IItemIcon
{
    ItemWork? itemWork { get; }

    /// <summary>Pale while its item is under way.</summary>
    void SetDraggingMode(bool enable);
}
