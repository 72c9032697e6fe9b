namespace App.Sequence.ItemShop;

/// <summary>Says whether the player can choose one more piece.</summary>
public interface IRange
{
    /// <param name="cost">Of that piece.</param>
    bool CanIncrement(int cost);
}
