/*
 * Picks one effect at random, loads it and hangs it on the camera's viewpoint. Loading may end
 * long after Create, so Activate, Deactivate and Destroy leave flags behind that OnLoaded obeys.
 * Until then they find no effect and change only the flags.
 */
using System.Numerics;
using Engine;
using Fwk.Core;
using Fwk.Resource;

namespace App.Field.Environments;

/// <summary>What flies through the air: something else each day and each night.</summary>
public sealed class EffectSetting
{
    private const string Directory = "Prefabs/Effects/";

    [Authored] private string[] m_EffectNameArray = [];

    private bool m_Active;
    private bool m_IsDestroyed;
    private ParticleSystem? m_Effect;

    public void Create()
    {
        if (m_EffectNameArray.Length > 0)
        {
            string name = m_EffectNameArray[EngineHost.Current.Random.Range(0, m_EffectNameArray.Length)];
            Resource.Load<GameObject>(Directory + name, oneshot: true, OnLoaded);
        }
    }

    public void Activate()
    {
        m_Active = true;
        m_Effect?.Play();
    }

    public void Deactivate()
    {
        m_Active = false;
        m_Effect?.Stop();
        // Stop alone would let particles already in the air live on, so they are removed too.
        m_Effect?.Clear();
    }

    public void Shift(Vector3 way) => m_Effect?.Shift(way);

    public void Destroy()
    {
        m_IsDestroyed = true;
        Utilities.SafeDestroy(ref m_Effect);
    }

    private void OnLoaded(GameObject? prefab)
    {
        // The load may end after Destroy; an effect made then would have nobody to remove it.
        if (m_IsDestroyed || CameraController.instance is not { } camera)
        {
            return;
        }

        // The former effect goes only now, so it keeps flying while its successor loads.
        Utilities.SafeDestroy(ref m_Effect);
        m_Effect = Utilities.Instantiate<ParticleSystem>(prefab, camera.viewpoint);
        if (!m_Active)
        {
            Deactivate();
        }
    }
}
