namespace App.Sequence.Viewer;

/// <summary>A model that a viewer lists with its picture.</summary>
/// <param name="id">Its number.</param>
/// <param name="name">What stands below the picture.</param>
/// <param name="path">Its template.</param>
/// <param name="turnSpeed">Degrees a second by which it turns in its picture.</param>
public class ModelEntry(int id, string name, string path, float turnSpeed) : Entry(id, name)
{
    public string path { get; } = path;

    public float turnSpeed { get; } = turnSpeed;
}
