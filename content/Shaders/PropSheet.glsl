// The main picture, pixel for pixel, on a sheet before the camera that draws props over it.
#pragma blend
uniform sampler2D _MainTex;

vec4 shade()
{
    return texelFetch(_MainTex, ivec2(gl_FragCoord.xy), 0);
}
