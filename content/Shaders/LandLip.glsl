// The side of a land, as if it were thick paper: the land once more, darker and a little lower on the screen.
uniform vec4 _Color = vec4(1);

vec4 shade()
{
    vec3 white = vec3(min(_Color.r, min(_Color.g, _Color.b)));
    return vec4((white * sceneLight + _Color.rgb - white) * 0.72 + vec3(0.01, 0.02, 0.03) * sceneLight, 1);
}

#pragma corners
vec3 move(vec3 corner)
{
    // Under every land, so that it shows only where there is none.
    vec3 lower = corner - eyeUp * 3.2;
    return vec3(lower.x, -1.0, lower.z);
}
