using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using Engine;

namespace Fwk.Graphics.UI;

/// <summary>Base of the sprite tables that are asked by id.</summary>
public abstract class SpriteDictionary<TId, TSetting> : DataAsset
    where TId : notnull
    where TSetting : SpriteEntry, ISpriteId<TId>
{
    private readonly Dictionary<TId, TSetting> m_Dictionary = [];

    [Authored] private TSetting[] m_Settings = [];

    public bool GetSprite(out Sprite? sprite, TId id)
    {
        bool isFound = TryFind(id, out TSetting? setting);
        sprite = setting?.sprite;
        return isFound;
    }

    /// <summary>Shows an entry; false when there is none.</summary>
    public virtual bool SetSprite(Image image, TId id)
    {
        if (!TryFind(id, out TSetting? setting))
        {
            return false;
        }

        setting.Show(image);
        return true;
    }

    protected bool TryFind(TId id, [NotNullWhen(true)] out TSetting? setting) => m_Dictionary.TryGetValue(id, out setting);

    protected override void OnLoaded()
    {
        foreach (TSetting setting in m_Settings)
        {
            m_Dictionary.Add(setting.id, setting);
        }
    }
}

/// <summary>An entry that is found by its id.</summary>
public interface ISpriteId<out TId>
{
    TId id { get; }
}
