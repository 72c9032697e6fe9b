// The edge of a section. Across it, and so often along it, a pattern: from 0 to 1 it is a line.
#pragma blend
#pragma twoSided
uniform vec4 _Color = vec4(1);
uniform vec4 _UVParam = vec4(0, 1, 1, 0);

vec4 shade()
{
    float across = mix(_UVParam.x, _UVParam.y, uv.x);
    float along = fract(uv.y * _UVParam.z);
    return across < 1.0 && along < 0.999 ? vec4(_Color.rgb * sceneLight, 1) * _Color.a : vec4(0);
}
