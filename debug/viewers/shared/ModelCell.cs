/*
 * Passes a ModelEntry's path and turning speed to the picture; for another kind of entry the
 * picture stays as it was.
 */
using Engine;

namespace App.Sequence.Viewer;

/// <summary>A model in a viewer's list.</summary>
public sealed class ModelCell : EntryCell
{
    [Authored] private ModelPicture m_Picture = null!;

    protected override void Show(Entry entry)
    {
        if (entry is ModelEntry model)
        {
            m_Picture.Show(model.path, model.turnSpeed);
        }
    }
}
