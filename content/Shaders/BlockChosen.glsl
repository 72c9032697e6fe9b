// Shines over a chosen block, in broad strips.
#pragma blend
uniform vec4 _Color = vec4(1);
uniform float _Alpha = 0.0;

vec4 shade()
{
    float strip = fract((world.x + world.z) / 14.0) < 0.5 ? 0.3 : 0.18;
    return vec4(_Color.rgb, 1) * (_Color.a * _Alpha * strip);
}
