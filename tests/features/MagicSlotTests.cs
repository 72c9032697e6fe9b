/*
 * Takes one magic slot from empty to filled, selected and back to empty, and records its tap and
 * long tap callbacks in a list. The slot passes itself to the callbacks, so each entry also shows
 * which magic it held at that moment.
 */
using System.Collections.Generic;
using App.Sequence.MagicCustomization;
using App.Work;
using Engine;
using Fwk.Graphics;
using Xunit;

namespace Tests;

public sealed class MagicSlotTests : DialogTest
{
    [Fact]
    public void ItHoldsMagicAndTellsOfTouches()
    {
        MasterTables.Load(Host);
        GameObject.Find("Screens")!.SetActive(false);
        MagicSlot slot = GameObject.Instantiate(Host.Content.Load<GameObject>("Prefabs/UI/Icons/MagicSlot")!, UIRoot.instance!.FindRoot(UIRoot.Main)!.Transform).GetComponent<MagicSlot>()!;
        slot.Name = "Slot";
        List<string> told = [];
        slot.onClick = touched => told.Add($"tap {touched.magicWork?.magicTypeId}");
        slot.onBeginLongTap = touched => told.Add($"long {touched.magicWork?.magicTypeId}");
        Step(2);
        Host.Tap("Slot");
        slot.SetMagic(new MagicWork(10000501, 0, false));
        slot.Select();
        Host.Tap("Slot");
        Host.Press("Slot");
        Host.PlayFor(1);
        Host.Release();
        // The first tap met an empty slot, hence the blank id. The held press tells of a long tap,
        // and its release must not add a tap.
        Assert.Equal(["tap ", "tap 10000501", "long 10000501"], told);
        Host.FindShown("Slot/Frame");

        slot.Empty();
        slot.Deselect();
        Assert.Null(slot.magicWork);
        Assert.Null(GameObject.Find("Frame"));
        Host.FindShown("Slot/Empty");
    }
}
