using Engine;

namespace App.UI;

/// <summary>Marks an icon that invites to add something.</summary>
public sealed class AddIcon : Component;
