using Fwk.Core;

namespace App.General;

/// <summary>Loads the pictures of icons by name, once for all who show them, and keeps each until the last of them gives it back.</summary>
public sealed partial class TextureLoader : SingletonBehaviour<TextureLoader>
{
    private readonly TextureHandle m_NullHandle = new();

    public enum TextureKind
    {
        IconCharacters,
        IconColor,
        IconFace,
        IconItemImages,
        IconItems,
        IconMagic,
        IconMonsterCollections,
        IconMonsterImages,
        IconMonsters,
        IconPrefectures,
        IconQuestRewards,
        IconSkins,
    }

    /// <summary>Gives back what a variable holds, and empties it.</summary>
    public static void Unload(ref TextureHandle? handle)
    {
        handle?.Unload();
        handle = null;
    }

    /// <param name="textureName">Without folder and ending.</param>
    /// <param name="kind">Which icons it is one of.</param>
    /// <param name="dependsOnSequence">The next change of screens gives it back by itself.</param>
    public TextureHandle Load(string textureName, TextureKind kind, bool dependsOnSequence) => m_NullHandle;

    /// <summary>Gives back the icons that were loaded for the screen that is left.</summary>
    public void UnloadAllDependsOnSequence()
    {
    }

    public void UnloadAll()
    {
    }
}
