namespace Engine;

/// <summary>Changes the picture of the graphic on the same object each time it is built, such as the spacing of a text's letters.</summary>
public interface IMeshEffect
{
    void ModifyMesh(VertexHelper vertices);
}
