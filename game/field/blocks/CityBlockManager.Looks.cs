using System;
using System.Collections.Generic;
using Engine;

namespace App.Field.Maps;

// What happens in each frame: which blocks shine, and how.
public sealed partial class CityBlockManager
{
    private const float kVisitedSpeed = 3.3333f;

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

    /// <summary>A chest waits for its section: somebody has to ask whether the player has reached it.</summary>
    private bool m_SectionBlockUpdate;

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

    protected override void OnUpdate()
    {
        m_HarvestSchedule.Update();
        UpdateInArea();
        UpdateRenderer(Time.Delta);
        if (m_SectionBlockUpdate)
        {
            m_SectionBlockUpdate = false;
            SectionBlockManager.instance?.PutBlockPercents();
        }

        m_StateUpdateListWork.Process();
        m_StateGetListWork.Process();
        m_VisitResetSchedule.Update();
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
        m_VisitedRadian = (m_VisitedRadian + (kVisitedSpeed * deltaTime)) % MathF.Tau;
        m_UpdateParameters.deltaTime = deltaTime;
        m_UpdateParameters.blinkParameter = float.Lerp(m_BlinkAlphaMin, m_BlinkAlphaMax, (MathF.Sin(m_BlinkElapsedTime) * 0.5f) + 0.5f);
        m_UpdateParameters.remoteMode = m_RemoteMode;
        m_UpdateParameters.visitedColor = m_EnvironmentEdgeColor with { A = (MathF.Sin(m_VisitedRadian) * 0.15f) + 0.55f };
        foreach (Work work in m_WorkDictionary.Values)
        {
            work.block.UpdateRenderer(m_UpdateParameters);
        }
    }
}
