// The ground of a city block. _MainTex has its kinds side by side, four in a row; _UVSelect is the corner of this one, then the middle of its tile.
uniform sampler2D _MainTex;
uniform vec4 _UVSelect = vec4(0);

// The light of the time of day. By night the white in a colour goes towards blue, and the rest keeps its strength.
uniform vec4 _EnvColor = vec4(1);

// While it spreads from a finger: the finger's place, then how far the white edge reaches, from its inner side to its outer one.
uniform vec4 _WorldXZ_Radius_Intense = vec4(0, 0, 1e6, 1e6);

// How much of the rest is there already, in strips: all of it at 0.125.
uniform float _FadeParam = 0.0;

vec4 shade()
{
    float way = distance(world.xz, _WorldXZ_Radius_Intense.xy);
    if (way > _WorldXZ_Radius_Intense.w && fract((world.x + world.z) / 6.0) >= _FadeParam * 8.0)
    {
        discard;
    }

    if (way > _WorldXZ_Radius_Intense.z && way < _WorldXZ_Radius_Intense.w)
    {
        return vec4(inHaze(vec3(1, 0.992, 0.965)), 1);
    }

    // A sheet of paper has the same print wherever its block lies. A tile is a whole number of sheets wide: they go on from one to the next.
    vec3 day = texture(_MainTex, _UVSelect.xy + fract((world.xz - _UVSelect.zw) / 50.0) * 0.21 + 0.02).rgb;
    vec3 white = vec3(min(day.r, min(day.g, day.b)));
    vec3 night = (white * vec3(0.33, 0.39, 0.55) + (day - white) * 1.2) * _EnvColor.rgb / vec3(0.57, 0.63, 0.68);
    return vec4(inHaze(mix(day * _EnvColor.rgb, night, clamp(3.2 - _EnvColor.r * 4.0, 0.0, 1.0))), 1);
}
