namespace Fwk.Graphics.UI;

/// <summary>Sprites, colours and scales by index.</summary>
public sealed class SpriteColorScaleSetting : SpriteList<SpriteColorScaleEntry>;
