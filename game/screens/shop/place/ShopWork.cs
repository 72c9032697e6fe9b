using App.Work;

namespace App.Sequence.ItemShop;

/// <summary>An item that can be bought or sold, and how many pieces of it the player has chosen.</summary>
/// <param name="itemWork">With all pieces that the player has, worn and in pockets too.</param>
/// <param name="id">Of the product; 0 when the player sells.</param>
/// <param name="range">Holds back who would spend too much; none when the player sells.</param>
/// <param name="hiddenMessage">Says when a product of the next level will come; empty for what is there.</param>
public sealed class ShopWork(ItemWork itemWork, int id, IRange? range, string hiddenMessage = "")
{
    public ItemWork itemWork { get; } = itemWork;

    public int id { get; } = id;

    public string hiddenMessage { get; } = hiddenMessage;

    public int value { get; private set; }

    public bool isPurchase => id != 0;

    public bool isHidden => hiddenMessage.Length > 0;

    public int price => isPurchase ? itemWork.placePurchasePrice : itemWork.salePrice;

    /// <summary>For all that is chosen.</summary>
    public int cost => price * value;

    /// <summary>How many the player has. What is worn or in a pocket can't be sold.</summary>
    public int ownedCount => isPurchase ? itemWork.count : itemWork.bagCount;

    /// <summary>The same after the deal.</summary>
    public int resultCount => isPurchase ? ownedCount + value : ownedCount - value;

    /// <summary>The most that it can be.</summary>
    public int limitCount => isPurchase ? itemWork.limitCount : ownedCount;

    public bool isMax => (isPurchase ? resultCount >= limitCount : resultCount <= 0) || range?.CanIncrement(price) == false;

    public bool isMin => value <= 0;

    /// <summary>False, as in all the steps below, when nothing changes.</summary>
    public bool AddValue()
    {
        bool canAdd = !isMax;
        value += canAdd ? 1 : 0;
        return canAdd;
    }

    public bool SubtractValue()
    {
        bool canSubtract = !isMin;
        value -= canSubtract ? 1 : 0;
        return canSubtract;
    }

    public bool FillValue()
    {
        int before = value;
        while (AddValue())
        {
        }

        return value != before;
    }

    public bool ResetValue()
    {
        bool isChosen = value != 0;
        value = 0;
        return isChosen;
    }
}
