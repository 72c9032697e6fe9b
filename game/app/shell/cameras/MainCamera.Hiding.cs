using System;
using Engine;

namespace App.General;

// Behind a screen that covers all of it the field isn't drawn.
public sealed partial class MainCamera
{
    private int m_HidingCount;

    /// <returns>Shows it again; none where there is no field.</returns>
    public static IDisposable? Hide() => instance is { } camera ? new Hidden(camera) : null;

    private void Hide(int count)
    {
        m_HidingCount += count;
        SetMode(Mode.None, true);
    }

    private sealed class Hidden : IDisposable
    {
        private MainCamera? m_Camera;

        public Hidden(MainCamera camera)
        {
            m_Camera = camera;
            camera.Hide(1);
        }

        public void Dispose()
        {
            if (!m_Camera.IsNull())
            {
                m_Camera.Hide(-1);
            }

            m_Camera = null;
        }
    }
}
