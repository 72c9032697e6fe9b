// The field with its props. Those that stand before the player are cut open around him.
uniform sampler2D _MainTex;
uniform sampler2D _BaseTex;
uniform sampler2D _MaskTex;
uniform sampler2D _DepthTex;
uniform sampler2D _MaskDepthTex;

vec4 shade()
{
    float clearness = texture(_MaskTex, uv).r;
    bool isBefore = texture(_DepthTex, uv).r < texture(_MaskDepthTex, uv).r;
    float hidden = isBefore ? step(0.2, clearness) * 0.75 : 0.0;
    return mix(texture(_MainTex, uv), texture(_BaseTex, uv), hidden);
}
