/*
 * Central list of the strings by which C# code addresses shader values. Each must match the
 * property name declared in the shader exactly, including case, as in "_ratio" beside "_Color". As
 * constants they are copied into calling assemblies at compile time, so those must be rebuilt
 * after a change.
 */
namespace App.General;

/// <summary>The names of the shader values that the game sets.</summary>
public static class ShaderPropertyId
{
    public const string alphaId = "_Alpha";
    public const string colorId = "_Color";
    public const string colorEnvId = "_EnvColor";
    public const string mainTexId = "_MainTex";
    public const string uvSelectId = "_UVSelect";
    public const string uvParam = "_UVParam";
    public const string worldXZRadiusIntenseId = "_WorldXZ_Radius_Intense";
    public const string fadeParamID = "_FadeParam";
    public const string maskTexId = "_MaskTex";
    public const string rect0Id = "_Rect0";
    public const string rect1Id = "_Rect1";
    public const string maskColor1Id = "_MaskColor1";
    public const string depthTexId = "_DepthTex";
    public const string maskDepthTexId = "_MaskDepthTex";
    public const string ratioId = "_ratio";
}
