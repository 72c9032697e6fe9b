namespace App.Field.Maps;

/// <summary>What waits at the <see cref="MeshBuilderDirector"/> to be built.</summary>
public interface IBuilder
{
    /// <summary>Makes the meshes, now.</summary>
    void Build();

    string name { get; }
}
