// Draws the fixed step into the newest column of the graph: _Vector0 has its begin and end, at _MaxLimit bodies have moved too.
uniform sampler2D _MainTex;
uniform vec4 _Vector0 = vec4(0);
uniform float _MaxLimit = 0.0;

vec4 shade()
{
    if (uv.x <= 255.0 / 256.0 || uv.y > _MaxLimit)
    {
        return texture(_MainTex, uv);
    }

    return uv.y >= _Vector0.x && uv.y < _Vector0.y ? vec4(0.35, 0.7, 0.88, 1) : vec4(0.2, 0.4, 0.55, 1);
}
