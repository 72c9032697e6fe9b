// A picture that fades.
#pragma blend
#pragma twoSided
uniform sampler2D _MainTex;
uniform float _Alpha = 1.0;

vec4 shade()
{
    return texture(_MainTex, uv) * _Alpha;
}
