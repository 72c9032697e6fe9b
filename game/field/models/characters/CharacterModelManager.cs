using System.Numerics;
using Engine;

namespace App.Field.Models;

/// <summary>The bodies of people.</summary>
public sealed class CharacterModelManager : BaseModelManager<CharacterModelManager, CharacterModelView>
{
    [Authored] private float m_ShadowScale = 5;

    /// <summary>None when the id is in use.</summary>
    public CharacterModelView? Create(string uniqId, string name, int modelId) =>
        Create(uniqId, name, new ModelLook(modelId, "", new Vector2(m_ShadowScale)));

    public override string GetDebugName() => "Character";
}
