// The field without its props, over the picture with them: where one stands before the player, it is cut open around him.
#pragma blend
uniform sampler2D _MainTex;
uniform sampler2D _MaskTex;
uniform sampler2D _DepthTex;
uniform sampler2D _MaskDepthTex;

vec4 shade()
{
    if (texture(_MaskTex, uv).r < 0.2 || texture(_DepthTex, uv).r >= texture(_MaskDepthTex, uv).r)
    {
        discard;
    }

    return texture(_MainTex, uv) * 0.75;
}
