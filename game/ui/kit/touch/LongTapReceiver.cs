namespace Fwk.Graphics.UI;

/// <summary>Tells of long taps on its object, and of nothing else.</summary>
public sealed class LongTapReceiver : PressReceiver;
