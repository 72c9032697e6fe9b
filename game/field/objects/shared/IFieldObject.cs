using System;
using System.Numerics;

namespace App.Field.Objects;

/// <summary>Something that stands on the map, as a body near by and as an icon from above.</summary>
public interface IFieldObject : IBlock
{
    /// <summary>Takes its body or its icon, and gives the other one back.</summary>
    /// <param name="displayMode">Which of them.</param>
    /// <param name="onPointerClick">Gets the id when it is clicked.</param>
    void SetupView(DisplayMode displayMode, Action<string>? onPointerClick);

    /// <param name="includeView">Takes the body off first; there is no need when it is destroyed anyway.</param>
    void ReleaseView(bool includeView);

    /// <summary>Shows what lies around it in a mode.</summary>
    void CreateEffects(DisplayMode displayMode);

    void DestroyEffects();

    /// <summary>The origin has moved.</summary>
    void OnResetPosition(Vector3 worldShift);
}
