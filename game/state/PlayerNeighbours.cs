using Fwk.Core;

namespace App.Work;

/// <summary>Stands in until skins are merged.</summary>
public sealed class SkinWork;

/// <summary>Stands in until the unlocks are merged.</summary>
public sealed class GameFunction : SingletonBehaviour<GameFunction>
{
    public void InitializePlayerLevel(int value)
    {
    }

    public void SetPlayerLevel(int value)
    {
    }

    public void InitializePlayerRank(int value)
    {
    }

    public void SetPlayerRank(int value)
    {
    }
}
