using App.UI;
using App.Work;

namespace App.Sequence.ItemBox;

/// <summary>Base of the bag's cells and rows. One whose item hasn't come yet is there, but can't be seen.</summary>
public abstract class BagIcon : OwnedItemIcon
{
    /// <summary>The list that the icon is in.</summary>
    public interface IWork
    {
        ItemWorkTexts GetItemWorkText(ItemWork itemWork);

        /// <summary>The player has seen it.</summary>
        void AddShowedNewItem(ItemWork itemWork);
    }

    public ItemIconContent? itemIconContent { get; private set; }

    public void Setup(ItemIconContent itemIconContent, IWork work)
    {
        this.itemIconContent = itemIconContent;
        if (itemIconContent.itemWork is not { } itemWork)
        {
            Hide();
            return;
        }

        ItemWorkTexts texts = work.GetItemWorkText(itemWork);
        work.AddShowedNewItem(itemWork);
        ShowItem(itemWork, texts.itemCount, texts.picture);
        ShowTexts(itemWork, texts);
    }

    protected abstract void ShowTexts(ItemWork itemWork, ItemWorkTexts texts);
}
