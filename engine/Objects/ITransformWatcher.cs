namespace Engine;

/// <summary>Told when a transform's place in the world has changed.</summary>
internal interface ITransformWatcher
{
    void OnMoved();
}
