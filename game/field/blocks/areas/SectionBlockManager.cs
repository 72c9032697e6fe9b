using System.Numerics;
using App.Field.Effects;

namespace App.Field.Maps;

/// <summary>Shows the sections of the map, and how much is open of the one where the player stands.</summary>
public sealed class SectionBlockManager : AreaBlockManager<SectionBlockManager, SectionBlock, SectionBlockBuilder>
{
    /// <summary>The section that was last opened by a tap, whether it is there or not.</summary>
    private string m_InAreaId = "";
    private bool m_IsChestWaiting;

    protected override int percentLevel => 2;

    protected override bool needsPercents => m_IsChestWaiting || base.needsPercents;

    public void SetVisible(bool groundVisible, bool edgeVisible) => SetVisibleOfGroundAndEdge(groundVisible, edgeVisible);

    /// <summary>Opens the label of the section that somebody stands on. It closes none.</summary>
    /// <param name="playerPosition">Where, in the game.</param>
    /// <param name="playerCircleRadius">How far somebody reaches.</param>
    public void CheckInArea(Vector3 playerPosition, float playerCircleRadius)
    {
        if (MapManager.instance is not { } map || CameraController.instance is not { } camera)
        {
            return;
        }

        Vector3 player = (playerPosition - camera.rootRelativePosition) * map.zoomBaseScale_Total;
        foreach (Work work in works)
        {
            foreach (AreaBlockBuilder builder in work.block.builderDictionary.Values)
            {
                if (((SectionBlockBuilder)builder).IsInArea(player, playerCircleRadius))
                {
                    work.block.SetOpen(true);
                }
            }
        }
    }

    /// <summary>Asks for all percents from now on, whether they show or not: a chest waits for its section, which may come later than the chest.</summary>
    public void PutBlockPercents() => m_IsChestWaiting = true;

    public override int GetDeactiveBlockCapacity() => 128;

    public override string GetName() => "SectionBlock";

    protected override AreaBlockUpdateParameters CreateParameters(MapColorSetting setting)
    {
        MapColorSetting_Section section = (MapColorSetting_Section)setting;
        return new SectionBlockUpdateParameters { mapColorSetting = section, uvParam = new Vector4(section.uFrom, section.uTo, section.vRepeat, 0) };
    }

    protected override void OnBlockCreated(SectionBlock block)
    {
        block.onOpened = OnOpened;
        block.SetOpen(block.uniqId == m_InAreaId);
    }

    protected override void OnPercent(string uniqId, int percent)
    {
        base.OnPercent(uniqId, percent);
        if (percent > 0)
        {
            CriterionBoxManager.instance?.AddSectionBlock(uniqId);
        }
    }

    private void OnOpened(string uniqId, bool value)
    {
        if (value)
        {
            m_InAreaId = uniqId;
        }

        foreach (Work work in works)
        {
            if (value || work.block.uniqId == uniqId)
            {
                work.block.SetOpen(value && work.block.uniqId == uniqId);
            }
        }
    }
}
