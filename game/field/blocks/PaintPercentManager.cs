using Fwk.Core;

namespace App.Field.Icons;

/// <summary>Shows how much of each land was visited. It shows nothing yet.</summary>
public sealed class PaintPercentManager : SingletonBehaviour<PaintPercentManager>
{
    public enum Category
    {
        None,
        Sections,
        Municipalities,
        Prefectures,
        Countries,
    }

    public void SetCategory(Category category)
    {
    }
}
