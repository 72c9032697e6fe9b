// Moves the graph to the left by the newest column, which is left dark.
uniform sampler2D _MainTex;

vec4 shade()
{
    float column = 1.0 / 256.0;
    return uv.x > 1.0 - column ? vec4(0, 0, 0, 1) : texture(_MainTex, uv + vec2(column, 0));
}
