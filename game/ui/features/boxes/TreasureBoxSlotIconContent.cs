using App.Work;

namespace App.UI;

/// <summary>The slot that an icon shows. It belongs to the screen's list, since the icons that scroll by are few.</summary>
public sealed class TreasureBoxSlotIconContent(TreasureBoxSlotIconContent.IActivator? activator)
{
    /// <summary>Says which slots can be chosen now.</summary>
    public interface IActivator
    {
        bool IsActiveSlot(TreasureBoxSlotWork treasureBoxWork);
    }

    public TreasureBoxSlotWork? treasureBoxSlotWork { get; private set; }

    public bool isValid => treasureBoxSlotWork is not null;

    public bool isActive => treasureBoxSlotWork is null || activator is null || activator.IsActiveSlot(treasureBoxSlotWork);

    public void Setup(TreasureBoxSlotWork? slotWork) => treasureBoxSlotWork = slotWork;
}
