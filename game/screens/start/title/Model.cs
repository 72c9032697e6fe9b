using Engine;

namespace App.Sequence.Title;

/// <summary>What the login has told.</summary>
public sealed class Model : Component
{
    /// <summary>The account has a player already.</summary>
    public bool isValidPlayer { get; set; }
}
