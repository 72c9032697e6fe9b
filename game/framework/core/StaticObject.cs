using Engine;

namespace Fwk.Core;

/// <summary>Lets its object, with all below it, outlive every change of scene.</summary>
public sealed class StaticObject : Component
{
    protected override void OnCreate() => EngineHost.Current.Scenes.KeepResident(GameObject);
}
