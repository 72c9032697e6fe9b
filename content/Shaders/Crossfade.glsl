uniform float _Ratio;
uniform sampler2D _MainTex;
uniform sampler2D _SubTex;

vec4 shade()
{
    return mix(texture(_MainTex, uv), texture(_SubTex, uv), _Ratio);
}
