uniform vec4 _Color = vec4(1);
uniform sampler2D _MainTex;

vec4 shade()
{
    vec4 tint = color * _Color;
    return vec4(tint.rgb * tint.a, tint.a) * texture(_MainTex, uv);
}
