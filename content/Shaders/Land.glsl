// The ground of a land seen from far off, or its edge.
#pragma twoSided
uniform vec4 _Color = vec4(1);

vec4 shade()
{
    // By night only the white in a colour gets darker, so that what is open still glows.
    vec3 white = vec3(min(_Color.r, min(_Color.g, _Color.b)));
    return vec4(white * sceneLight + _Color.rgb - white, 1);
}
