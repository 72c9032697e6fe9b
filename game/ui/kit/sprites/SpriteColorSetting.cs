namespace Fwk.Graphics.UI;

/// <summary>Sprites and colours by index.</summary>
public sealed class SpriteColorSetting : SpriteList<SpriteColorEntry>;
