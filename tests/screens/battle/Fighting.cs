using System;
using Engine;

namespace Tests;

/// <summary>Fights as a player does who has only his weapon and his shield.</summary>
internal static class Fighting
{
    /// <summary>Holds the shield up against a blow until it is over, or strikes.</summary>
    public static void Act(EngineHost host, Action<Func<bool>> stepUntil)
    {
        if (GameObject.Find("GuardButton") is not null)
        {
            host.Press("GuardButton");
            stepUntil(static () => GameObject.Find("GuardButton") is null);
            host.Release();
        }
        else if (!PracticeFight.Stage.isPlaying)
        {
            PracticeFight.Strike(host);
        }
    }
}
