// An image of the map, laid flat. Its square runs from -1 in the west and south to 1 in the east and north.
uniform sampler2D _MainTex;

// What light it lies in. Its alpha chooses the image: 1 the one of the day, 0 that of the night.
uniform vec4 _Color = vec4(1);

vec4 shade()
{
    vec3 day = texture(_MainTex, local.xz * 0.5 + 0.5).rgb;

    // The colours that the map is drawn in, each turned into its own of the night: white lines stay.
    vec3 night = vec3(
        dot(day, vec3(-0.077, 0.305, 1.025)) - 0.960,
        dot(day, vec3(-0.948, 1.990, 0.468)) - 1.168,
        dot(day, vec3(-0.644, 0.995, 1.742)) - 1.516);
    return vec4(inHaze(clamp(mix(night, day, _Color.a), 0.0, 1.0) * _Color.rgb), 1);
}
