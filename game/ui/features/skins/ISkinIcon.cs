using App.Work;

namespace App.UI;

/// <summary>Shows a skin in a list.</summary>
public interface ISkinIcon
{
    SkinWork? skinWork { get; }

    void Setup(SkinWork skinWork);
}
