namespace Engine;

/// <summary>The engine's calls of a component. The first ones are steps of a frame and have a list each.</summary>
internal enum Callback
{
    FixedUpdate,
    Update,
    Animate,
    LateUpdate,
    Pause,
    Quit,
    Create,
    Enable,
    Start,
    Rendered,
    Disable,
    Destroy,
    Resume,
}
