// A picture over another one, as opaque as is left of it.
#pragma blend
uniform float _ratio = 1.0;
uniform sampler2D _MainTex;

vec4 shade()
{
    return texture(_MainTex, uv) * _ratio;
}
