using System.Collections.Generic;
using System.Numerics;
using App.Field.Effects;
using App.Network.Entity.BlockBonus;
using App.Network.Entity.BlockState;
using App.Sound;
using Fwk.Math;

namespace App.Field.Maps;

// A tap opens the blocks around it, or brings their harvests in.
public sealed partial class CityBlockManager
{
    private const string RangeFantasizeEffectName = "500100105";

    /// <summary>The radius for which the effect was made.</summary>
    private const float kRangeOfEffect = 30;

    /// <param name="uniqIds">The blocks around the point; those that are gone are left out.</param>
    /// <param name="position">The point.</param>
    /// <param name="location">Its latitude and longitude.</param>
    /// <param name="blockId">The block under the finger; empty for the ground between blocks.</param>
    public void Tap(IEnumerable<string> uniqIds, Vector3 position, Vector2d location, string blockId)
    {
        List<string> tapped = [];
        foreach (string uniqId in uniqIds)
        {
            if (Find(uniqId) is { } block)
            {
                tapped.Add(uniqId);
                block.connecting = true;
                block.clickedPosition = position;
                block.popupPosition = uniqId == blockId ? position : block.position;
                block.SetBoundaryParameters();
            }
        }

        if (tapped.Count > 0)
        {
            CityBlockUpdater.Tap([.. tapped], location, OnStateChangedSuccessTap, OnStateChangedFailure);
        }
    }

    /// <summary>Shows how far a tap reaches.</summary>
    public void CreateRangeFantasizeEffect(Vector3 position, float radius, bool playSe)
    {
        EffectManager.CreateEffectOneShot(RangeFantasizeEffectName, position, new Vector3(radius / kRangeOfEffect));
        if (playSe)
        {
            SoundManager.instance.Play("SE_OPEN_BLOCK_MULTI");
        }
    }

    private static void OnStateChangedSuccessTap(StateChangingsResponse answer)
    {
        if (instance is not { } manager)
        {
            return;
        }

        TapResults.SetPlayer(answer);
        foreach (StateChangingResult block in answer.blocks)
        {
            manager.SetState(block, true);
            TapResults.SetBlock(block, manager.Find(block.blockId));
        }
    }

    /// <summary>A single block was opened from afar or closed: what comes of it is the same as for a tap.</summary>
    private static void OnStateChangedSuccessTap(StateChangingResponse answer, BlockBonus? blockBonus)
    {
        OnStateChangedSuccessTap(new StateChangingsResponse
        {
            badge = answer.badge,
            blockBonus = blockBonus,
            playerUpdates = answer.playerUpdates,
            fieldEfficacies = answer.fieldEfficacies,
            rankUpRange = answer.rankUpRange,
            lvUp = answer.lvUp,
            poppedBoss = answer.poppedBoss,
            walkStone = answer.walkStone,
            blocks = [ToResult(answer)],
        });
    }

    private static StateChangingResult ToResult(StateChangingResponse answer) => new()
    {
        blockId = answer.blockId,
        stateNumber = answer.stateNumber,
        fixtureId = answer.fixtureId,
        lastGatherTime = answer.lastGatherTime,
        lastVisitTime = answer.lastVisitTime,
        place = answer.place,
        placeFunction = answer.placeFunction,
        usedVmp = answer.usedVmp,
        usedWalkStone = answer.usedWalkStone,
        treasureBoxInfo = answer.treasureBoxInfo,
        placeLvUp = answer.placeLvUp,
        blockPercents = answer.blockPercents,
        tapReward = answer.tapReward,
        encount = answer.encount,
        criterionBoxReward = answer.criterionBoxReward,
    };

    private static void PlaySoundOfOpenBlock(bool tap)
    {
        if (tap)
        {
            SoundManager.instance.Play("SE_OPEN_BLOCK");
        }
    }
}
