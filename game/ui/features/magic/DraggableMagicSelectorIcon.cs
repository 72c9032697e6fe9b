using Engine;

namespace App.UI;

/// <summary>Magic on its way to whom it will hit.</summary>
public sealed class DraggableMagicSelectorIcon : DraggableObject
{
    /// <summary>Shows the same as the icon that it comes from.</summary>
    [Authored] private MagicSelectorIcon m_Icon = null!;
    [Authored] private Text m_TextName = null!;

    public MagicSelectorIcon? magicIcon { get; private set; }

    public override void InitializeObject(GameObject go)
    {
        magicIcon = go.GetComponentInChildren<MagicSelectorIcon>();
        if (magicIcon is not null)
        {
            magicIcon.SetDraggingMode(true);
            m_Icon.Setup(magicIcon.magicFlag, magicIcon.magicWork);
            m_TextName.Content = TextTag.Replace(m_TextName, magicIcon.magicWork?.GetMaxParameter()?.name ?? "");
        }
    }

    public override void FinalizeObject()
    {
        if (magicIcon is { IsDestroyed: false })
        {
            magicIcon.SetDraggingMode(false);
        }

        magicIcon = null;
    }
}
