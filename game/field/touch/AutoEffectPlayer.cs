using Engine;
using Fwk.Core;

namespace App.Effect;

/// <summary>Shows an effect for as long as its object exists.</summary>
public sealed class AutoEffectPlayer : Component
{
    [Authored] private GameObject? m_Prefab;

    private GameObject? m_Instance;

    public GameObject? prefab { set => m_Prefab = value; }

    protected override void OnCreate() => m_Instance = Utilities.Instantiate(m_Prefab, Transform);

    protected override void OnDestroy() => Utilities.SafeDestroy(ref m_Instance);
}
