namespace Engine;

/// <summary>What lies uppermost at a place of the screen, and the camera that sees it.</summary>
internal readonly record struct InterfaceHit(GameObject? Target, Camera? Camera);
