using App.General;

namespace App.Field.Maps;

/// <summary>The edge of a section, which has a pattern.</summary>
public sealed class CommonBlockSimpleEdgeRenderer : CommonBlockRenderer
{
    public void UpdateRenderer(SectionBlockUpdateParameters updateParameters)
    {
        SetColors(updateParameters.edgeColor, updateParameters.groundColor);
        meshRenderer.SetVector(ShaderPropertyId.uvParam, updateParameters.uvParam);
    }
}
