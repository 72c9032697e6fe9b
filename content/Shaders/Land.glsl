// The ground of a land seen from far off, or its edge.
#pragma twoSided
uniform vec4 _Color = vec4(1);

vec4 shade()
{
    return vec4(_Color.rgb * sceneLight, 1);
}
