using System;
using Fwk.Core;

namespace App.Field;

/// <summary>Chooses the monsters that show themselves. It finds none yet.</summary>
public sealed class MonsterSearch : SingletonBehaviour<MonsterSearch>
{
    private Activation m_Activation = Activation.All;

    /// <summary>What lets it search: it does while all of them are on.</summary>
    [Flags]
    public enum Activation
    {
        RankBossAppearance = 1,
        RankBossEncounter = 2,
        ZoomLevel = 4,
        All = RankBossAppearance | RankBossEncounter | ZoomLevel,
    }

    /// <summary>Who may show himself.</summary>
    [Flags]
    public enum Filter
    {
        Normal = 1,
        Guardian = 2,
        RankBoss = 4,
        Unique = 8,
        Collaboration = 16,
        All = Normal | Guardian | RankBoss | Unique | Collaboration,
    }

    public Filter filter { get; set; } = Filter.All;

    /// <summary>Chooses at once.</summary>
    public void CheckForcibly()
    {
    }

    public void Activate(Activation reason) => m_Activation |= reason;

    public void Deactivate(Activation reason) => m_Activation &= ~reason;
}
