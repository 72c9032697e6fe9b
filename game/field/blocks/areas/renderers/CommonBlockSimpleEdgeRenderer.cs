using App.General;

namespace App.Field.Maps;

/// <summary>The edge of a section, which has a pattern.</summary>
public sealed class CommonBlockSimpleEdgeRenderer : CommonBlockRenderer
{
    public void UpdateRenderer(SectionBlockUpdateParameters updateParameters)
    {
        SetColor(updateParameters.edgeColor);
        meshRenderer.SetVector(ShaderPropertyId.uvParam, updateParameters.uvParam);
    }
}
