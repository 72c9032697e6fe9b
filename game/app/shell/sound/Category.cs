namespace App.Sound;

/// <summary>The groups of sounds with a volume of their own.</summary>
public enum Category
{
    SE = 0,
    BGM = 1,
    VOICE = 2,
    MAX = 3,
}
