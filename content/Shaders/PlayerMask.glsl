// How clearly the player is to be seen: more towards the middle.
#pragma twoSided

vec4 shade()
{
    return vec4(uv.x);
}
