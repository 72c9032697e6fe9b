// Shines over a chosen block, in broad strips.
#pragma blend
uniform vec4 _Color = vec4(1);
uniform float _Alpha = 0.0;

// The middle of the block's tile, which is a whole number of strips wide.
uniform vec4 _Tile = vec4(0);

vec4 shade()
{
    float strip = fract((world.x + world.z - _Tile.x - _Tile.z) / 12.5) < 0.5 ? 0.3 : 0.18;
    return vec4(_Color.rgb, 1) * (_Color.a * _Alpha * strip);
}
