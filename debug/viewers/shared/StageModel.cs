using System;
using Engine;
using Fwk.Core;
using Fwk.Resource;

namespace App.Sequence.Viewer;

/// <summary>The one model that a viewer shows in full size. Of several that are asked for in a row only the last one comes.</summary>
internal sealed class StageModel : IDisposable
{
    private readonly Latest m_Latest = new();
    private GameObject? m_Instance;

    public GameObject? instance => m_Instance.IsNull() ? null : m_Instance;

    /// <param name="path">Its template. Without one the stage stays empty.</param>
    /// <param name="parent">On what it stands.</param>
    /// <param name="onShown">Gets it when it stands there.</param>
    public void Show(string path, Transform? parent, Action<GameObject>? onShown = null) =>
        Resource.Load(path, true, m_Latest.Take<GameObject?>(template =>
        {
            Utilities.SafeDestroy(ref m_Instance);
            m_Instance = Utilities.Instantiate(template, parent);
            if (m_Instance is not null)
            {
                onShown.Call(m_Instance);
            }
        }));

    public void Clear()
    {
        m_Latest.Cancel();
        Utilities.SafeDestroy(ref m_Instance);
    }

    public void Dispose() => Clear();
}
