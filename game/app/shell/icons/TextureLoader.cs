using System;
using System.Collections.Generic;
using Engine;
using Fwk.Core;

namespace App.General;

/// <summary>
/// Loads the pictures of icons by name, once for all who show them, and keeps each until the last of them gives it back. Most belong to the screen
/// that asked and go with it; others stay until they are given back.
/// </summary>
public sealed partial class TextureLoader : SingletonBehaviour<TextureLoader>
{
    private const string ROOT_DIRECTORY = "Textures/";

    private readonly Dictionary<string, TextureResource> m_TextureResourceDictionary = new(256);
    private readonly Dictionary<string, Texture?> m_TextureCacheDictionary = new(256);
    private readonly FallbackSprites m_ItemSprites = new("Data/MagicItemIconDicitonarySettings");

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

    /// <summary>Holds nothing: for icons without a name.</summary>
    public TextureHandle nullHandle { get; } = new(null, null);

    /// <summary>Gives back what a variable holds, and empties it.</summary>
    public static void Unload(ref TextureHandle? handle)
    {
        handle?.Unload();
        handle = null;
    }

    /// <param name="textureName">Without folder and ending.</param>
    /// <param name="kind">Which icons it is one of.</param>
    /// <param name="dependsOnSequence">The next change of screens gives it back by itself.</param>
    public TextureHandle Load(string textureName, TextureKind kind, bool dependsOnSequence) =>
        textureName.Length == 0 ? nullHandle
            : Load(textureName, $"{ROOT_DIRECTORY}Icons/{kind.ToString()["Icon".Length..]}/{textureName}", dependsOnSequence, kind == TextureKind.IconItems ? m_ItemSprites : null);

    /// <summary>Gives back all that was loaded for the screen that is left.</summary>
    public void UnloadAllDependsOnSequence()
    {
        m_ItemSprites.Unload();
        foreach (TextureResource resource in new List<TextureResource>(m_TextureResourceDictionary.Values))
        {
            resource.ReleaseSequence();
        }
    }

    /// <summary>Forgets everything, whoever uses it.</summary>
    public void UnloadAll()
    {
        m_ItemSprites.Unload();
        foreach (TextureResource resource in m_TextureResourceDictionary.Values)
        {
            resource.Release();
        }

        m_TextureResourceDictionary.Clear();
        foreach (Texture? texture in m_TextureCacheDictionary.Values)
        {
            Fwk.Resource.Resource.Unload(texture);
        }

        m_TextureCacheDictionary.Clear();
    }

    private TextureHandle Load(string textureName, string path, bool dependsOnSequence, FallbackSprites? sprites)
    {
        if (!m_TextureResourceDictionary.TryGetValue(path, out TextureResource? resource))
        {
            resource = new TextureResource(() => Unload(path));
            m_TextureResourceDictionary.Add(path, resource);
            LoadTexture(path, texture =>
            {
                // Whoever asks again later has another resource, or none at all.
                if (texture is null && sprites is not null && m_TextureResourceDictionary.ContainsKey(path))
                {
                    sprites.Load(textureName, sprite => SetImage(path, null, sprite));
                }
                else
                {
                    SetImage(path, texture, null);
                }
            });
        }

        return resource.LoadTextureHandle(dependsOnSequence);
    }

    private void SetImage(string path, Texture? texture, Sprite? sprite)
    {
        if (m_TextureResourceDictionary.TryGetValue(path, out TextureResource? resource))
        {
            resource.source.SetImage(texture, sprite);
        }
    }

    private void LoadTexture(string path, Action<Texture?> onLoaded)
    {
        if (m_TextureCacheDictionary.TryGetValue(path, out Texture? cached))
        {
            onLoaded(cached);
            return;
        }

        Fwk.Resource.Resource.Load<Texture>(path, texture =>
        {
            if (!m_TextureCacheDictionary.TryAdd(path, texture))
            {
                // It was asked for twice, and is given back once.
                Fwk.Resource.Resource.Unload(texture);
            }

            onLoaded(texture);
        });
    }

    /// <summary>Nobody shows it any more.</summary>
    private void Unload(string path)
    {
        if (m_TextureResourceDictionary.Remove(path, out TextureResource? resource))
        {
            resource.Release();
        }

        if (m_TextureCacheDictionary.Remove(path, out Texture? texture))
        {
            Fwk.Resource.Resource.Unload(texture);
        }
    }
}
