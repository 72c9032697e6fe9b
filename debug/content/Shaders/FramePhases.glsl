// Draws the other phases into the newest column of the graph: updates, routines with animation, late updates, then layout and drawing up to _End.
// _Vector0 has the begin and end of the updates, then those of the late updates.
uniform sampler2D _MainTex;
uniform vec4 _Vector0 = vec4(0);
uniform float _End = 0.0;

vec4 shade()
{
    if (uv.x <= 255.0 / 256.0 || uv.y < _Vector0.x || uv.y > _End)
    {
        return texture(_MainTex, uv);
    }

    return uv.y < _Vector0.y ? vec4(0.31, 0.71, 0.54, 1) : uv.y < _Vector0.z ? vec4(0.96, 0.72, 0.25, 1)
        : uv.y < _Vector0.w ? vec4(0.92, 0.42, 0.34, 1) : vec4(0.48, 0.36, 0.66, 1);
}
