using App.Work;

namespace App.UI;

/// <summary>What an icon shows. It belongs to the screen's list, since the icons that scroll by are few.</summary>
public sealed class ItemIconContent(ItemIconContent.IActivator? activator = null)
{
    private ItemWork? m_ItemWork;

    /// <summary>Says which items can be chosen now.</summary>
    public interface IActivator
    {
        bool IsActive(ItemWork itemWork);
    }

    public ItemWork? itemWork => m_ItemWork;

    /// <summary>Its icon has yet to show what has changed.</summary>
    public bool isDirty { get; set; }

    public bool isValid => m_ItemWork is not null;

    public bool isActive => m_ItemWork is null || activator is null || activator.IsActive(m_ItemWork);

    public void Setup(ItemWork? itemWork)
    {
        m_ItemWork = itemWork;
        isDirty = true;
    }

    public bool EqualItemId(int itemId) => m_ItemWork?.itemId == itemId;
}
