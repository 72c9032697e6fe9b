// The side of a city block and the rim on its top. uv.y is 1 on the rim; across it uv.x runs from 0 at the edge to 1.
#pragma twoSided
uniform vec4 _Color = vec4(1);

// 1 for a block that can be opened: its rim is broad and has the colour, its side is bare.
uniform float _CanOpen = 0.0;

vec4 shade()
{
    bool isRim = uv.y > 0.5;
    if (isRim && uv.x > mix(0.34, 1.0, _CanOpen))
    {
        discard;
    }

    // The light rim of a dark side, by day and by night.
    float light = max(_Color.r, max(_Color.g, _Color.b));
    vec3 opened = isRim ? mix(_Color.rgb, vec3(min(light * 1.75, 1.0)), 0.72) : _Color.rgb;
    vec3 open = isRim ? _Color.rgb : vec3(0.718, 0.769, 0.796) * sceneLight;
    return vec4(inHaze(mix(opened, open, _CanOpen)), 1);
}
