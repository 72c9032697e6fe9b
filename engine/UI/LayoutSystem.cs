namespace Engine;

/// <summary>Places, once a frame, what layout groups and fitters drive and something has changed about.</summary>
internal sealed class LayoutSystem
{
    public void Run()
    {
    }
}
