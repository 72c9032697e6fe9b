// The ground of a city block. _MainTex has its kinds side by side, four in a row; _UVSelect is the corner of this one.
uniform sampler2D _MainTex;
uniform vec4 _UVSelect = vec4(0);
uniform vec4 _EnvColor = vec4(1);

vec4 shade()
{
    // A sheet of paper has the same print wherever its block lies.
    vec2 print = fract(world.xz / 48.0) * 0.21 + 0.02;
    return vec4(inHaze(texture(_MainTex, _UVSelect.xy + print).rgb * _EnvColor.rgb), 1);
}
