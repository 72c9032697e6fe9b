// Paper in three flat tones that has lost its colour: out of reach while blocks are opened from afar.
vec4 shade()
{
    float grey = dot(color.rgb, vec3(0.3, 0.59, 0.11));
    float light = dot(normalize(normal), lightWay);
    float tone = light > 0.74 ? mix(grey, 1.0, 0.25) : light < 0.06 ? grey * 0.8 : grey;
    return vec4(inHaze(mix(vec3(0.718, 0.769, 0.796), vec3(1), tone * 0.6) * sceneLight), 1);
}
