using Engine;

namespace App.Sequence.ItemShop;

/// <summary>What all parts of the shop share.</summary>
public static class Constants
{
    /// <summary>Stands for the one who buys the player's things.</summary>
    public const int SELL_SHOP_PLACE_FUNCTION_ID = 0;

    /// <summary>Of what the player gains.</summary>
    public static readonly Color ColorPlus = new(0, 1, 0.9098039f);

    /// <summary>Of what it costs.</summary>
    public static readonly Color ColorMinus = new(1, 0.4862745f, 0.42352942f);
}
