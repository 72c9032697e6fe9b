using Engine;

namespace App.UI;

/// <summary>Marks the icon of an empty slot.</summary>
public sealed class EmptyIcon : Component;
