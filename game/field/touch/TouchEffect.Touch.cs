using System.Numerics;
using Engine;

namespace App.Effect;

public sealed partial class TouchEffect
{
    /// <summary>The effect of one finger; it serves the next one when that has lifted.</summary>
    private sealed class Touch
    {
        private ParticleSystem? m_ParticleSystem;

        /// <summary>The effect that it was made for.</summary>
        public int particleId { get; private set; }

        public void Create(int effectId, GameObject prefab, Transform parent, int layer)
        {
            particleId = effectId;
            GameObject made = GameObject.Instantiate(prefab, parent);
            made.SetLayer(layer, withChildren: true);
            m_ParticleSystem = made.GetComponentInChildren<ParticleSystem>();
            m_ParticleSystem?.HidesAtEnd = true;
        }

        public void Destroy()
        {
            m_ParticleSystem?.GameObject.Destroy();
            m_ParticleSystem = null;
        }

        public void Play()
        {
            m_ParticleSystem?.GameObject.SetActive(true);
            m_ParticleSystem?.Play();
        }

        /// <summary>What flies comes to its end.</summary>
        public void Stop() => m_ParticleSystem?.Stop();

        public void SetPosition(Vector3 position) => m_ParticleSystem?.Transform.Position = position;
    }
}
