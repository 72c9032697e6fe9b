using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>The cameras of the phone.</summary>
public interface ICameras
{
    IReadOnlyList<CameraInfo> All { get; }

    /// <summary>Whoever opens one disposes it.</summary>
    ICameraFeed Open(string id);
}

public sealed record CameraInfo(string Id, bool IsFront);

/// <summary>What a camera sees as long as it is open. Pictures are as its sensor gives them: see <see cref="SensorTurn"/>.</summary>
public interface ICameraFeed : IDisposable
{
    /// <summary>The newest picture; none before the first. It stays the feed's own.</summary>
    Texture? Preview { get; }

    /// <summary>How far the preview must be turned to the right on an upright phone, in degrees.</summary>
    int Rotation { get; }

    float LeastZoom { get; }

    float MostZoom { get; }

    float Zoom { get; set; }

    /// <summary>The answer comes on a later frame: a picture that belongs to whoever asked, or why there is none.</summary>
    void TakePicture(Action<Texture?, string?> answer);
}
