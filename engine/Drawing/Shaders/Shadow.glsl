#pragma blend
#pragma twoSided
#pragma once
uniform vec4 _Color = vec4(0.141, 0.196, 0.29, 0.18);
uniform float _Ground = 0.05;

vec4 shade()
{
    return vec4(_Color.rgb, 1) * _Color.a;
}

#pragma corners
vec3 move(vec3 corner)
{
    // Away from the light, and a little towards the eye, so that the ground doesn't come through. What lies lower stays where it is.
    vec3 down = lightWay * (max(corner.y - _Ground, 0.0) / lightWay.y);
    return vec3(corner.x - down.x, min(corner.y, _Ground), corner.z - down.z) - eyeForward * 0.1;
}
