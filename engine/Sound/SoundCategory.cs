namespace Engine;

/// <summary>A group of sounds with a volume of its own.</summary>
/// <param name="Name">Such as "SE".</param>
/// <param name="Id">Its place among the categories.</param>
/// <param name="Most">How many sound at once; the oldest makes way for one more. 0 is any number.</param>
public sealed record SoundCategory(string Name, ushort Id, int Most);
