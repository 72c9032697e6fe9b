/*
 * Turns the server's record of a present into what the list shows. Setup picks one kind, in the
 * order item, key, walk stone, and derives name, count, message and period from it once. Until
 * then isActive is false, the kind is None and the texts are empty. The model later adds the
 * outcome of receiving.
 */
using System.Globalization;
using App.General;
using App.UI;
using App.Work;
using Entity = App.Network.Entity.PresentBox;

namespace App.Sequence.PresentBox;

/// <summary>A present as the player sees it. One that the server has announced but not told of yet has nothing to show.</summary>
public sealed class PresentWork : IconSetting.IIcon
{
    private Entity.PresentBox? m_PresentBox;

    public bool isActive => m_PresentBox is not null;

    public string id => m_PresentBox?.id ?? "";

    public IconSetting.Kind kind { get; private set; }

    public ItemWork? itemWork { get; private set; }

    public string name { get; private set; } = "";

    public int count { get; private set; }

    /// <summary>Why it came.</summary>
    public string message { get; private set; } = "";

    /// <summary>Until when it can be received, in the player's time.</summary>
    public string period { get; private set; } = "";

    public bool isReceived { get; set; }

    public ReceiveFailureReason failureReason { get; private set; }

    public void Setup(Entity.PresentBox presentBox)
    {
        m_PresentBox = presentBox;
        // An item needs both an id and a positive count to win: with a count of 0 and 3 keys, the
        // present is shown as 3 keys.
        if (presentBox.item is { id: not 0, count: > 0 } item)
        {
            kind = IconSetting.Kind.Item;
            // The count shown is the bagCount of the work made here, not the server's number. If
            // no work results, the name is empty and the count 0.
            itemWork = ItemFactory.CreateItemWork(item.id, item.count, false);
            (name, count) = (itemWork?.name ?? "", itemWork?.bagCount ?? 0);
        }
        else if (presentBox.treasureBoxKeyCount is { } keys and > 0)
        {
            kind = IconSetting.Kind.TreasureBoxKey;
            (name, count) = (Texts.Get("SYSTEM_TREASURE_CHEST_KEY"), keys);
        }
        else
        {
            // Whatever is neither item nor key ends up here, even without any stones; the count is
            // then 0.
            kind = IconSetting.Kind.WalkStone;
            (name, count) = (Texts.Get("SYSTEM_GEM"), presentBox.freeWalkStoneCount ?? 0);
        }

        // A message written out by the server goes before the one looked up by its text id.
        message = string.IsNullOrEmpty(presentBox.reasonFreeMsg)
            ? LocalizeManager.instance?.GetServerText(presentBox.reasonTextId ?? 0) ?? ""
            : presentBox.reasonFreeMsg;
        period = TimeManager.instance?.UnixTimeToDate(presentBox.expire).ToString("yyyy/MM/dd HH:mm", CultureInfo.InvariantCulture) ?? "";
    }

    public void SetReceivedFailure(ReceiveFailureReason reason) => failureReason = reason;
}
