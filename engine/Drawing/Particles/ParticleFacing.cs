namespace Engine;

/// <summary>How a piece of paper is held while it flies.</summary>
public enum ParticleFacing
{
    /// <summary>Tumbling about an axis of its own.</summary>
    Free,

    /// <summary>As the effect's object stands.</summary>
    Still,

    /// <summary>Turned to who looks, spinning like a wheel.</summary>
    Camera,

    /// <summary>Lying flat, spinning like a record.</summary>
    Ground,

    /// <summary>Upright along its way, its front to who looks.</summary>
    Way,
}
