using Engine;

namespace App.Work;

/// <summary>What opens the functions of the game, written in a data file.</summary>
public sealed class GameFunctionConditionSetting : DataAsset
{
    [Authored]
    private Item[] m_Items = [];

    public Item[] items => m_Items;

    /// <summary>One way to open a function; of several for the same function the first that is met does.</summary>
    public sealed class Item
    {
        [Authored]
        private GameFunction.Type m_Type;

        [Authored]
        private GameFunction.Condition m_Condition;

        [Authored]
        private int m_Value;

        public GameFunction.Type type => m_Type;

        public GameFunction.Condition condition => m_Condition;

        public int value => m_Value;
    }
}
