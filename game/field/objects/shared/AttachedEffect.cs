using System.Numerics;
using App.Field.Effects;
using Engine;

namespace App.Field.Objects;

/// <summary>An effect that hangs on something on the map for as long as that wants it. It is loaded first: by then it may no longer be wanted.</summary>
/// <param name="owner">On whose object it hangs.</param>
public sealed class AttachedEffect(Component owner)
{
    private GameObject? m_Effect;
    private string m_Name = "";

    /// <summary>None while it doesn't show.</summary>
    public Transform? transform => m_Effect.IsNull() ? null : m_Effect.Transform;

    /// <summary>In the place of the one that shows now.</summary>
    public void Create(string name, Vector3 scale)
    {
        Destroy();
        m_Name = name;
        EffectManager.LoadEffect(name, () =>
        {
            if (m_Name == name && !owner.IsNull() && owner.GameObject.IsActive)
            {
                EffectManager.DestroyEffect(ref m_Effect, true);
                EffectManager.CreateEffect(ref m_Effect, owner.Transform, name, scale);
            }
        });
    }

    public void Destroy()
    {
        m_Name = "";
        EffectManager.DestroyEffect(ref m_Effect, true);
    }
}
