uniform vec4 _Color = vec4(1);

vec4 shade()
{
    vec3 face = color.rgb * _Color.rgb;
    float light = dot(normalize(normal), normalize(vec3(-0.45, 0.8, -0.4)));
    vec3 tone = light > 0.74 ? mix(face, vec3(1), 0.25) : light < 0.06 ? pow(face, vec3(1.3)) * 0.87 : face;
    return vec4(tone * sceneLight, 1);
}
