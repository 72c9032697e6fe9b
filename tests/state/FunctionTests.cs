/*
 * Checks when game functions open and which of them are announced. Each test gets a GameFunction
 * over four conditions set up in Begin and drives it by level, rank or battle count. IsActive then
 * tells what is open and GetAddTypeList what is newly announced. The battle count lives in the
 * shared UserData, so the constructor clears that before Begin.
 */
using App.Work;
using Engine;
using Xunit;
using Condition = App.Work.GameFunction.Condition;
using Item = App.Work.GameFunctionConditionSetting.Item;
using Type = App.Work.GameFunction.Type;

namespace Tests;

public sealed class FunctionTests : EngineTest
{
    private GameFunction m_Functions;

    public FunctionTests()
    {
        UserData.instance.Clear();
        m_Functions = Begin();
    }

    [Fact]
    public void WhatThePlayerComesWithOpensSilentlyAndWhatFollowsIsAnnounced()
    {
        m_Functions.InitializePlayerLevel(2);
        Assert.False(m_Functions.IsActive(Type.MainMenu));

        // Level 3 opens MainMenu and lists it once; falling back to 2 doesn't close it, and 5
        // doesn't list it again.
        m_Functions.SetPlayerLevel(3);
        m_Functions.SetPlayerLevel(2);
        m_Functions.SetPlayerLevel(5);
        Assert.True(m_Functions.IsActive(Type.MainMenu));
        Assert.Equal([Type.MainMenu], m_Functions.GetAddTypeList());

        m_Functions.InitializeWork();
        // A player who starts at 5 is past the needed 3, so the function is open with nothing to
        // announce.
        m_Functions.InitializePlayerLevel(5);
        Assert.True(m_Functions.IsActive(Type.MainMenu));
        Assert.Empty(m_Functions.GetAddTypeList());
    }

    [Fact]
    public void TheFirstConditionThatIsMetOpensAFunctionOnce()
    {
        // Drip has two conditions. Rank 2 opens it, and the second battle, which meets the other
        // one, must not list it twice.
        m_Functions.SetPlayerRank(2);
        m_Functions.AddBattleCount();
        m_Functions.AddBattleCount();

        Assert.Equal([Type.Drip], m_Functions.GetAddTypeList());
        // Gyro has Condition.None and RemoteMode no item at all, so even the highest level leaves
        // both closed.
        m_Functions.SetPlayerLevel(int.MaxValue);
        Assert.False(m_Functions.IsActive(Type.Gyro));
        Assert.False(m_Functions.IsActive(Type.RemoteMode));
    }

    [Fact]
    public void EveryBattleCountsAcrossRestarts()
    {
        m_Functions.AddBattleCount();
        Restart();
        // Empties the copy in memory, so the first battle can only come back through Load.
        UserData.instance.Clear();
        UserData.instance.Load();
        m_Functions = Begin();
        Assert.False(m_Functions.IsActive(Type.Drip));

        m_Functions.AddBattleCount();
        Assert.Equal([Type.Drip], m_Functions.GetAddTypeList());
    }

    [Fact]
    public void TheCountOfBattlesStopsAtItsEnd()
    {
        // One more would wrap to a negative count, far below the 2 that Drip needs, so the count
        // has to stay where it is.
        UserData.instance.tutorialBattleCount = int.MaxValue;
        m_Functions.InitializeWork();
        m_Functions.AddBattleCount();

        Assert.Equal(int.MaxValue, UserData.instance.tutorialBattleCount);
        Assert.True(m_Functions.IsActive(Type.Drip));
    }

    private static GameFunction Begin()
    {
        GameFunctionConditionSetting setting = new GameFunctionConditionSetting().Author(("m_Items", (Item[])
        [
            Item(Type.MainMenu, Condition.PlayerLevel, 3),
            Item(Type.Drip, Condition.BattleCount, 2),
            Item(Type.Drip, Condition.PlayerRank, 2),
            Item(Type.Gyro, Condition.None, 0),
        ]));
        GameFunction functions = new GameObject("Functions").AddComponent<GameFunction>().Author(("m_ConditionSetting", setting));
        functions.InitializeWork();
        return functions;
    }

    private static Item Item(Type type, Condition condition, int value) =>
        new Item().Author(("m_Type", type), ("m_Condition", condition), ("m_Value", value));
}
