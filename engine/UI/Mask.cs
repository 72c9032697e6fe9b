namespace Engine;

/// <summary>Shows and lets touch only what lies in its rectangle, for all that is below it.</summary>
public sealed class Mask : Component
{
}
