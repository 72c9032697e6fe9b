// The edge of a section. Across it there is a line up to 1; along it so many dashes in a unit, or an unbroken line for 0.
#pragma blend
#pragma twoSided
uniform vec4 _Color = vec4(1);
uniform vec4 _UVParam = vec4(0, 1, 0, 0);

vec4 shade()
{
    float across = mix(_UVParam.x, _UVParam.y, uv.x);
    float along = fract(uv.y * _UVParam.z);
    return across < 1.0 && along < 0.5 ? vec4(_Color.rgb * sceneLight, 1) * _Color.a : vec4(0);
}
