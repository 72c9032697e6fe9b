using System.Numerics;

namespace App.Field.Icons;

/// <summary>Base of those who hand out icons on the map. All of them face the camera, and move with the map.</summary>
/// <typeparam name="T1">The manager itself.</typeparam>
/// <typeparam name="T2">Its icons.</typeparam>
public abstract class IconManager<T1, T2> : BlockManager<T1, T2>
    where T1 : IconManager<T1, T2>
    where T2 : IconRenderer
{
    /// <summary>The icon of an id, at a place of the map.</summary>
    protected T2 Place(string uniqId, Vector3 position)
    {
        T2 icon = CreateIfNotExist(out bool uninitialized, uniqId);
        if (uninitialized)
        {
            icon.Transform.SetParent(Transform, false);
        }

        icon.Transform.LocalPosition = position;
        return icon;
    }

    protected override void OnStart() => MapLocationObserver.AddListenerOfReset(OnResetPosition);

    protected override void OnLateUpdate()
    {
        if (activeUniqIdBlockDictionary.Count > 0 && CameraController.instance is { } camera)
        {
            Quaternion rotation = camera.viewpoint.Rotation;
            foreach (T2 icon in activeUniqIdBlockDictionary.Values)
            {
                icon.UpdateIcon(rotation);
            }
        }
    }

    protected override void OnDestroySingleton()
    {
        MapLocationObserver.RemoveListenerOfReset(OnResetPosition);
        base.OnDestroySingleton();
    }

    private void OnResetPosition(Vector3 worldShift)
    {
        foreach (T2 icon in activeUniqIdBlockDictionary.Values)
        {
            icon.Transform.Position += worldShift;
        }
    }
}
