using System;
using App.General;
using Engine;

namespace App.Sequence.Viewer;

/// <summary>Places the main camera while it runs, instead of whoever did so before.</summary>
public abstract class CameraLead : Component
{
    private Action<MainCamera>? m_Previous;

    /// <summary>Once a frame, after all updates.</summary>
    protected abstract void Place(MainCamera camera);

    protected override void OnEnable()
    {
        m_Previous = MainCamera.GetListenerOfLateUpdate();
        MainCamera.SetListenerOfLateUpdate(Place);
    }

    protected override void OnDisable()
    {
        // The next screen's camera may be there already.
        if (MainCamera.GetListenerOfLateUpdate() == Place)
        {
            MainCamera.SetListenerOfLateUpdate(m_Previous);
        }
    }
}
