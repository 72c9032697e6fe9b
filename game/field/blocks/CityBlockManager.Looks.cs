using System;
using System.Collections.Generic;
using System.Numerics;
using System.Text;
using App.General;
using App.Network.Entity.BlockState;
using App.UI;
using Engine;
using Fwk.Math;

namespace App.Field.Maps;

// Which blocks shine in each frame, and how; questions about blocks, of which nothing is known while they aren't loaded; and what other screens and the
// remote mode do to them. Blocks are opened from afar next to one that is open or linked to one, and closed again; both has its price.
public sealed partial class CityBlockManager
{
    private const float VisitedSpeed = 3.3333f;
    private const int LongestText = 16_000;

    [Authored] private float m_BlinkAlphaMin;
    [Authored] private float m_BlinkAlphaMax = 1;
    [Authored] private float m_BlinkSpeed = 3.6f;
    [Authored] private Color m_GuardianColor = new(1, 0.1882353f, 0.65882355f, 1);
    [Authored] private Color m_HarvestColor = new(0.941f, 1, 0.3764706f, 0.8784314f);
    [Authored] private Color m_RemoteColor = new(0.472f, 1, 1, 0.753f);
    [Authored] private Color m_SelectedColor = new(0.533f, 0.816f, 1, 0.753f);

    private readonly BlocksInCircle m_InCircle = new();

    /// <summary>Blocks that may have to shine in another way.</summary>
    private readonly HashSet<string> m_SelectedUniqIdsRefresh = [];

    private readonly CityBlockUpdateParameters m_UpdateParameters = new();
    private Color m_EnvironmentGroundColor = Color.White;
    private Color m_EnvironmentEdgeColor = Color.White;
    private Texture? m_SelectedTexture;
    private float m_VisitedRadian;
    private float m_BlinkElapsedTime;
    private bool m_HarvestVisible;
    private bool m_PropVisible;
    private readonly HiddenBlocks m_Hidden = new();
    private readonly RemoteReach m_RemoteReach;
    private bool m_RemoteMode;
    private bool m_RemoteViwe;

    /// <summary>The light of the time of day.</summary>
    /// <param name="groundColor">Over all grounds.</param>
    /// <param name="edgeColor">Of a block that can be opened now.</param>
    /// <param name="selectedTexture">What a chosen block shows.</param>
    public void SetEnvironmentColor(Color groundColor, Color edgeColor, Texture? selectedTexture)
    {
        (m_EnvironmentGroundColor, m_EnvironmentEdgeColor, m_SelectedTexture) = (groundColor, edgeColor, selectedTexture);
        foreach (Work work in m_WorkDictionary.Values)
        {
            work.block.SetEnvironmentParameters(groundColor, selectedTexture);
        }
    }

    /// <param name="harvest">Blocks whose harvest is ripe shine, wherever the player is.</param>
    /// <param name="prop">Things stand on the blocks.</param>
    public void SetVisible(bool harvest, bool prop)
    {
        (m_HarvestVisible, m_PropVisible) = (harvest, prop);
        foreach (CityBlockBuilder builder in activeUniqIdBlockDictionary.Values)
        {
            builder.SetVisibleOfZoomLevel(prop);
        }

        m_SelectedUniqIdsRefresh.UnionWith(m_WorkDictionary.Keys);
    }

    /// <summary>While it is off nothing changes, and what falls due waits.</summary>
    public void SetEnabled(bool value) => Enabled = value;

    /// <summary>Adds all that are loaded.</summary>
    public void GetLoadedBlockIds(List<string> uniqIdList) => uniqIdList.AddRange(m_WorkDictionary.Keys);

    /// <summary>The ids of all that are loaded, a line each, in texts that a log can take.</summary>
    public List<string> GetIdsStrings()
    {
        List<string> texts = [];
        StringBuilder text = new();
        foreach (string uniqId in m_WorkDictionary.Keys)
        {
            if (text.Length + uniqId.Length > LongestText)
            {
                texts.Add(text.ToString());
                text.Clear();
            }

            text.Append(uniqId).Append('\n');
        }

        if (text.Length > 0)
        {
            texts.Add(text.ToString());
        }

        return texts;
    }

    public int[] GetAttributes(string uniqId) => Find(uniqId)?.attributes ?? [];

    public string GetBlockFlagString(string uniqId) => Find(uniqId)?.debugBlockFlagString ?? "";

    public string[] GetLinkCityBlockIds(string uniqId) => Find(uniqId)?.linkCityBlockIds ?? [];

    public string[] GetNeighboringCityBlockIds(string uniqId) => Find(uniqId)?.neighboringCityBlockIds ?? [];

    /// <summary>Its shop; empty for none.</summary>
    public string GetPlaceUniqId(string uniqId) => Find(uniqId)?.placeUniqId ?? "";

    /// <summary>The time of <see cref="SetBlockDateTimeNow"/>, if a developer has set it.</summary>
    public DateTime? GetBlockDateTime(string uniqId) => Find(uniqId)?.debugDateTime;

    public void SetBlockDateTimeNow(string uniqId) => Find(uniqId)?.debugDateTime = DateTime.Now;

    public bool Exists(string uniqId) => m_WorkDictionary.ContainsKey(uniqId);

    /// <summary>When the player last fought on a block, by the server's clock; long ago if never.</summary>
    public DateTime GetBattleDateTime(string uniqId) => Find(uniqId)?.battleDateTime ?? DateTime.UnixEpoch;

    /// <summary>The player has just fought on a block.</summary>
    public void SetBattleDateTime(string uniqId)
    {
        if (Find(uniqId) is { } block && TimeManager.instance is { } time)
        {
            block.battleDateTime = time.GetDateTime();
        }
    }

    public Vector2d GetLocation(string uniqId) => Find(uniqId)?.location ?? Vector2d.zero;

    /// <summary>The monster that stands on a block; empty for none.</summary>
    public string GetMonsterUniqId(string uniqId) => Find(uniqId)?.monsterUniqId ?? "";

    public Vector3 GetPosition(string uniqId) => Find(uniqId)?.position ?? default;

    /// <summary>Where on a block somebody new can stand; none for a block that isn't loaded.</summary>
    /// <inheritdoc cref="CityBlock.GetFreePosition"/>
    public Vector3? GetFreePosition(string uniqId, float radius, Vector3? viewer) => Find(uniqId)?.GetFreePosition(radius, viewer);

    /// <summary>Somewhere on a block, to where one can go straight from a point.</summary>
    public Vector3 GetRandomPosition(string uniqId, Vector3 position, float radius) => Find(uniqId)?.GetRandomPosition(position, radius) ?? default;

    public bool HaveMonsterGuardian(string uniqId) => Find(uniqId)?.haveMonsterGuardian ?? false;

    /// <summary>Whether it is open.</summary>
    public bool IsFantasized(string uniqId) => Find(uniqId)?.fantasized ?? false;

    /// <summary>Whether the player has touched it since it was loaded.</summary>
    public bool IsTapped(string uniqId) => Find(uniqId) is { } block && IsTapped(block);

    /// <summary>Whether the player's circle touches it.</summary>
    public bool IsInCircle(string uniqId) => m_InCircle.Contains(uniqId);

    /// <param name="uniqId">The block.</param>
    /// <param name="monsterUniqId">The monster that stands on it from now on; empty for none.</param>
    /// <param name="guardian">It guards the block, which shows that.</param>
    public void SetGuardian(string uniqId, string monsterUniqId, bool guardian)
    {
        if (Find(uniqId) is { } block)
        {
            if (block.haveMonsterGuardian && !guardian)
            {
                // It shows again what a touch would do.
                m_SelectedUniqIdsRefresh.Add(uniqId);
            }

            block.monsterUniqId = monsterUniqId;
            block.SetGuardian(guardian, m_GuardianColor);
        }
    }

    /// <summary>Adds the blocks around a point on which monsters can be.</summary>
    public void GetBlockIdListOfMonsterEncounter(List<string> uniqIdList, Vector3 position, float radius)
    {
        foreach ((string uniqId, Work work) in m_WorkDictionary)
        {
            if (work.block.canMonsterEncounter && IsInCircle(work.block, position, radius))
            {
                uniqIdList.Add(uniqId);
            }
        }
    }

    /// <summary>Adds the blocks around a point that a tap would change.</summary>
    public void GetBlockIdListOfTap(HashSet<string> uniqIdSet, Vector3 position, float circleRadius)
    {
        foreach (Lattice lattice in GetLatticeCheckList(GetRect(position, circleRadius)))
        {
            foreach (CityBlock block in lattice.blockList)
            {
                if (block.isTapTarget && !uniqIdSet.Contains(block.uniqId) && IsInCircle(block, position, circleRadius))
                {
                    uniqIdSet.Add(block.uniqId);
                }
            }
        }
    }

    /// <summary>Finds the one that a tap would change and that is nearest; empty when there is none around the point.</summary>
    public void GetBlockIdListOfTap(out string uniqId, Vector3 position, float circleRadius)
    {
        uniqId = "";
        float nearest = float.MaxValue;
        foreach (Lattice lattice in GetLatticeCheckList(GetRect(position, circleRadius)))
        {
            foreach (CityBlock block in lattice.blockList)
            {
                if (!block.isTapTarget || FindInCircle(block, position, circleRadius) is not { } builder)
                {
                    continue;
                }

                Vector3 local = position - builder.Transform.Position;
                float distance = Vector2.DistanceSquared(builder.aabb.Center, new Vector2(local.X, local.Z));
                if (distance < nearest)
                {
                    (uniqId, nearest) = (block.uniqId, distance);
                }
            }
        }
    }

    /// <summary>Hides what stands on the blocks around a point, so that another screen has the room. It may be called for several points.</summary>
    /// <param name="position">The point.</param>
    /// <param name="radius">How far.</param>
    /// <param name="ignoreMonsterUniqId">The monster that stays.</param>
    public void StoreInvisible(Vector3 position, float radius, string ignoreMonsterUniqId)
    {
        foreach (Work work in m_WorkDictionary.Values)
        {
            if (IsInCircle(work.block, position, radius))
            {
                m_Hidden.Hide(work.block, ignoreMonsterUniqId);
            }
        }
    }

    /// <summary>Brings back all that was hidden, as far as it is still there.</summary>
    public void RestoreVisible() => m_Hidden.Restore(Find);

    /// <summary>Opens a block where it was touched.</summary>
    public void RemoteState(string uniqId, bool useWalkStone)
    {
        if (Find(uniqId) is { connecting: false } block)
        {
            RemoteState(block, useWalkStone);
        }
    }

    /// <summary>Opens a block although the ground was touched.</summary>
    /// <param name="uniqId">The block.</param>
    /// <param name="position">Where.</param>
    /// <param name="useWalkStone">Walk stones pay for it, or else points.</param>
    public void RemoteState(string uniqId, Vector3 position, bool useWalkStone)
    {
        if (Find(uniqId) is { connecting: false } block)
        {
            block.clickedPosition = position;
            block.popupPosition = block.position;
            RemoteState(block, useWalkStone);
        }
    }

    /// <summary>Closes a block again.</summary>
    public void ResetState(string uniqId, bool useWalkStone)
    {
        if (Find(uniqId) is { connecting: false } block)
        {
            block.connecting = true;
            CityBlockUpdater.ResetState(uniqId, GetPayment(useWalkStone), static answer => OnStateChangedSuccessTap(answer, null), OnResetShortageVmp);
        }
    }

    public int GetRemoteRequiredVmp(string uniqId) => Find(uniqId)?.remoteRequiredVmp ?? 0;

    public long GetRemoteRequiredWalkStone(string uniqId) => Find(uniqId)?.remoteRequiredWalkStone ?? 0;

    public int GetResetRequiredVmp(string uniqId) => Find(uniqId)?.resetRequiredVmp ?? 0;

    public long GetResetRequiredWalkStone(string uniqId) => Find(uniqId)?.resetRequiredWalkStone ?? 0;

    /// <summary>Blocks are opened from afar: those shine that can be.</summary>
    public void SetRemoteMode(bool value)
    {
        m_RemoteMode = value;
        foreach (Work work in m_WorkDictionary.Values)
        {
            work.block.SetRemoteModeParameters(value);
        }

        m_SelectedUniqIdsRefresh.UnionWith(m_WorkDictionary.Keys);
    }

    /// <summary>Blocks that lie out of reach lose their colours.</summary>
    public void SetRemoteView(bool value)
    {
        m_RemoteViwe = value;
        foreach (Work work in m_WorkDictionary.Values)
        {
            work.block.SetRemoteView(value);
        }
    }

    protected override void OnUpdate()
    {
        m_HarvestSchedule.Update();
        UpdateInArea();
        UpdateRenderer(Time.Delta);
        m_StateUpdateListWork.Process();
        m_StateGetListWork.Process();
        m_VisitResetSchedule.Update();
    }

    private static bool IsTapped(CityBlock block) => block.clickedPosition != default;

    private static ConsumptionType GetPayment(bool useWalkStone) => useWalkStone ? ConsumptionType.walk_stone : ConsumptionType.vmp;

    private static void OnRemoteShortageVmp(string uniqId, bool walkStone)
    {
        OnStateChangedFailure(uniqId);
        instance?.m_OnFailureRemote?.Invoke(uniqId, walkStone);
        if (walkStone)
        {
            InformationLogManager.instance?.AddRemoteShortageWalkStone();
        }
        else
        {
            InformationLogManager.instance?.AddRemoteShortageVmp();
        }
    }

    private static void OnResetShortageVmp(string uniqId, bool walkStone)
    {
        OnStateChangedFailure(uniqId);
        instance?.m_OnFailureReset?.Invoke(uniqId, walkStone);
        if (walkStone)
        {
            InformationLogManager.instance?.AddResetShortageWalkStone();
        }
        else
        {
            InformationLogManager.instance?.AddResetShortageVmp();
        }
    }

    private static void RemoteState(CityBlock block, bool useWalkStone)
    {
        block.connecting = true;
        block.SetBoundaryParameters();
        CityBlockUpdater.RemoteState(
            block.uniqId,
            Convert.WorldPositionToLocation(MapLocationObserver.instance!.centerLocation, block.clickedPosition),
            GetPayment(useWalkStone),
            static answer => OnStateChangedSuccessTap(answer, answer.blockBonus),
            OnRemoteShortageVmp);
    }

    private void UpdateInArea()
    {
        foreach (string uniqId in m_InCircle.Update())
        {
            UpdateSelected(uniqId);
        }

        foreach (string uniqId in m_SelectedUniqIdsRefresh)
        {
            UpdateSelected(uniqId);
        }

        m_SelectedUniqIdsRefresh.Clear();
    }

    private void UpdateSelected(string uniqId)
    {
        if (Find(uniqId) is { } block)
        {
            UpdateSelected(block);
        }
    }

    private void UpdateSelected(CityBlock block)
    {
        if (m_RemoteMode ? block.remoteTapEnabled : m_HarvestVisible && block.isHarvestable)
        {
            block.SetSelected(true, true, m_RemoteMode ? m_RemoteColor : m_HarvestColor);
        }
        else if (!m_RemoteMode && m_InCircle.Contains(block.uniqId))
        {
            block.SetSelected(true, !block.fantasized, m_SelectedColor);
        }
        else
        {
            block.SetSelected(false, false, new Color(0, 0, 0, 1));
        }
    }

    private void UpdateRenderer(float deltaTime)
    {
        m_BlinkElapsedTime = (m_BlinkElapsedTime + (m_BlinkSpeed * deltaTime)) % MathF.Tau;
        m_VisitedRadian = (m_VisitedRadian + (VisitedSpeed * deltaTime)) % MathF.Tau;
        m_UpdateParameters.deltaTime = deltaTime;
        m_UpdateParameters.blinkParameter = float.Lerp(m_BlinkAlphaMin, m_BlinkAlphaMax, (MathF.Sin(m_BlinkElapsedTime) * 0.5f) + 0.5f);
        m_UpdateParameters.remoteMode = m_RemoteMode;
        m_UpdateParameters.visitedColor = m_EnvironmentEdgeColor with { A = (MathF.Sin(m_VisitedRadian) * 0.15f) + 0.55f };
        foreach (Work work in m_WorkDictionary.Values)
        {
            work.block.UpdateRenderer(m_UpdateParameters);
        }
    }

    private void OnNeighboringState(State state) => m_RemoteReach.OnState(state.blockId, state.stateNumber is StateNumber.Vacant or StateNumber.Fantastic);
}
