using Engine;

namespace Fwk.Graphics.UI;

/// <summary>Sprites by name.</summary>
public sealed class SpriteStringDictionarySetting : SpriteDictionary<string, SpriteStringDictionarySetting.Setting>
{
    public sealed class Setting : SpriteEntry, ISpriteId<string>
    {
        [Authored] private string? m_Id;

        /// <summary>The sprite's own name, unless another is written.</summary>
        public string id => m_Id ?? sprite?.Name ?? "";
    }
}
