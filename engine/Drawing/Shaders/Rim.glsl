#pragma copies 8
uniform vec4 _Color = vec4(1, 0.992, 0.965, 1);
uniform float _Width = 0.12;

// How far behind the figure the edge lies, in widths: more for what is seen flat from the side, such as the top of a pot.
uniform float _Behind = 3.0;

vec4 shade()
{
    return vec4(_Color.rgb, 1);
}

#pragma corners
vec3 move(vec3 corner)
{
    // Eight copies around the figure, behind it, so that they show only at its edges.
    float angle = 0.785398 * float(copy);
    return corner + (eyeRight * cos(angle) + eyeUp * sin(angle) + eyeForward * _Behind) * _Width;
}
