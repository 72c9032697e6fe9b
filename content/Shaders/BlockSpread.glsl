// The ground of a city block while it spreads from a finger: a growing round with a white edge, and at last the rest of it in strips.
uniform sampler2D _MainTex;
uniform vec4 _UVSelect = vec4(0);
uniform vec4 _EnvColor = vec4(1);
uniform vec4 _WorldXZ_Radius_Intense = vec4(0);
uniform float _FadeParam = 0.0;

vec4 shade()
{
    float way = distance(world.xz, _WorldXZ_Radius_Intense.xy);
    bool isReached = way < _WorldXZ_Radius_Intense.w;
    if (!isReached && fract((world.x + world.z) / 6.0) >= _FadeParam * 8.0)
    {
        discard;
    }

    vec2 print = fract(world.xz / 48.0) * 0.21 + 0.02;
    vec3 ground = texture(_MainTex, _UVSelect.xy + print).rgb * _EnvColor.rgb;
    return vec4(inHaze(isReached && way > _WorldXZ_Radius_Intense.z ? vec3(1, 0.992, 0.965) : ground), 1);
}
