using Engine;

namespace App.Sound;

/// <summary>Keeps a source where an object is while it plays. When the object is gone, the sound stays at its last place.</summary>
public sealed class SoundTransformSyncer : Component
{
    private SoundSource? m_SoundSource;

    public Transform? target
    {
        get;
        set
        {
            field = value;
            Enabled = !value.IsNull();
        }
    }

    /// <summary>Also while it is silent.</summary>
    public bool alwaysSync { get; set; }

    public void Setup(SoundSource source) => m_SoundSource = source;

    public void UpdateTransform()
    {
        if (target.IsNull() || m_SoundSource.IsNull())
        {
            target = null;
            return;
        }

        m_SoundSource.Transform.Position = target.Position;
    }

    protected override void OnLateUpdate()
    {
        if (alwaysSync || m_SoundSource?.IsPlaying == true)
        {
            UpdateTransform();
        }
    }
}
