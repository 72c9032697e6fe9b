uniform vec4 _Color = vec4(1);

vec4 shade()
{
    vec4 paint = color * _Color;
    vec3 face = paint.rgb;
    float light = dot(normalize(normal), lightWay);
    // The dark side is much like pow(face, 1.3) * 0.87, which costs a drawing processor a tenth of the frame.
    vec3 tone = light > 0.74 ? mix(face, vec3(1), 0.25) : light < 0.06 ? face * (face * 0.33 + 0.54) : face;
    vec3 lit = tone * sceneLight;
#ifdef SEE_THROUGH
    return vec4(inHaze(lit) * paint.a, paint.a);
#else
    // Nothing here is see-through. Half a colour is glass, which lamps shine through by night, and half through the haze; none of it shines by itself.
    bool isLamp = paint.a > 0.25 && paint.a < 0.75 && sceneLight.g < 0.7;
    const vec3 lamp = vec3(0.984, 0.851, 0.541);
    vec3 seen = inHaze(isLamp ? lamp : paint.a > 0.25 ? lit : face);
    return vec4(isLamp ? mix(seen, lamp, 0.5) : seen, 1);
#endif
}
