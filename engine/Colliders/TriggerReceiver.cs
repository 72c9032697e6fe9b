using System;

namespace Engine;

/// <summary>Hears at each fixed step which others meet the colliders of its own object. Only others of the same layer count, and no meshes.</summary>
public abstract class TriggerReceiver : Component
{
    protected abstract void OnTriggerEnter(Collider other);

    /// <summary>In each step after the first in which they still meet.</summary>
    protected abstract void OnTriggerStay(Collider other);

    /// <summary>Also when one of them was switched off or destroyed.</summary>
    protected abstract void OnTriggerExit(Collider other);

    protected override void OnEnable() => EngineHost.Current.Colliders.Add(this);

    protected override void OnDisable() => EngineHost.Current.Colliders.Remove(this);

    internal void Tell(TriggerChange change, Collider other)
    {
        try
        {
            switch (change)
            {
                case TriggerChange.Enter: OnTriggerEnter(other); break;
                case TriggerChange.Stay: OnTriggerStay(other); break;
                case TriggerChange.Exit: OnTriggerExit(other); break;
            }
        }
        catch (Exception exception)
        {
            FailureCount++;
            Log.Failure(this, $"Trigger{change}", exception);
        }
    }
}

internal enum TriggerChange
{
    Enter,
    Stay,
    Exit,
}
