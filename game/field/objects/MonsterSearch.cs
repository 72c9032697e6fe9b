using System;
using Engine;
using Fwk.Core;

namespace App.Field;

/// <summary>Chooses the monsters that show themselves: of each kind the few that are nearest to the camera.</summary>
public sealed partial class MonsterSearch : SingletonBehaviour<MonsterSearch>
{
    /// <summary>Half the side of the square in which it looks.</summary>
    [Authored] private float m_CircleRadius = 1000;
    [Authored] private float m_IntervalTime = 1;
    [Authored] private Activation m_Activation = Activation.All;
    [Authored] private Filter m_Filter = Filter.All;

    private double m_SaveTime;
    private float m_ElapsedTime;

    /// <summary>What lets it search: it does while all of them are on.</summary>
    [Flags]
    public enum Activation
    {
        None = 0,
        RankBossAppearance = 1,
        RankBossEncounter = 2,
        ZoomLevel = 4,
        All = RankBossAppearance | RankBossEncounter | ZoomLevel,
    }

    /// <summary>Who may show himself.</summary>
    [Flags]
    public enum Filter
    {
        None = 0,
        Normal = 1,
        Guardian = 2,
        RankBoss = 4,
        Unique = 8,
        Collaboration = 16,
        All = Normal | Guardian | RankBoss | Unique | Collaboration,
    }

    public Filter filter
    {
        get => m_Filter;
        set => m_Filter = value;
    }

    public static void SetFlag(ref Activation bits, Activation flag, bool on) => bits = on ? bits | flag : bits & ~flag;

    public static bool HasFlagAND(Activation bits, Activation flag) => (bits & flag) == flag;

    public static bool HasFlagOR(Activation bits, Activation flag) => (bits & flag) != 0;

    public void SetEnabled(bool value) => Enabled = value;

    public void Activate(Activation reason) => SetFlag(ref m_Activation, reason, true);

    public void Deactivate(Activation reason) => SetFlag(ref m_Activation, reason, false);

    /// <summary>Chooses at once, whatever holds it back.</summary>
    public void CheckForcibly()
    {
        m_ElapsedTime = 0;
        CheckDisplay();
    }

    protected override void OnCreateSingleton() => m_SaveTime = Time.RealElapsed;

    protected override void OnEnable() => UpdateTime((float)(Time.RealElapsed - m_SaveTime));

    protected override void OnUpdate() => UpdateTime(Time.Delta);

    protected override void OnDisable() => m_SaveTime = Time.RealElapsed;

    private void UpdateTime(float deltaTime)
    {
        m_ElapsedTime += deltaTime;
        if (m_ElapsedTime >= m_IntervalTime)
        {
            m_ElapsedTime = 0;
            if (HasFlagAND(m_Activation, Activation.All))
            {
                CheckDisplay();
            }
        }
    }
}
