/*
 * Loads one set of sprites on first demand and answers lookups by name from it. Requests that come
 * during the load are chained in one delegate and answered together when it ends; later ones are
 * answered at once. Unloading answers those still waiting with null and lets the next request load
 * again.
 */
using System;
using Engine;
using Fwk.Graphics.UI;

namespace App.General;

public sealed partial class TextureLoader
{
    /// <summary>Sprites that stand in for missing textures of their name; loaded when the first is missed.</summary>
    private sealed class FallbackSprites(string path)
    {
        private SpriteStringDictionarySetting? m_Sprites;
        /// <summary>
        /// Also marks a load under way: it is non-null only while somebody waits.
        /// </summary>
        private Action? m_OnFinish;
        private bool m_IsLoaded;

        public void Load(string id, Action<Sprite?> onFinish)
        {
            if (m_IsLoaded)
            {
                onFinish(Find(id));
                return;
            }

            // Must be read before the next line, which makes the delegate non-null in any case.
            bool isLoading = m_OnFinish is not null;
            // The lookup runs when the waiting ends, so it sees the sprites loaded by then, or
            // none after an unload.
            m_OnFinish += () => onFinish(Find(id));
            if (!isLoading)
            {
                Fwk.Resource.Resource.Load<SpriteStringDictionarySetting>(path, sprites =>
                {
                    if (m_OnFinish is null)
                    {
                        // Nobody waits any more.
                        Fwk.Resource.Resource.Unload(sprites);
                        return;
                    }

                    (m_Sprites, m_IsLoaded) = (sprites, true);
                    Finish();
                });
            }
        }

        /// <summary>Who still waits gets none.</summary>
        public void Unload()
        {
            Fwk.Resource.Resource.Unload(m_Sprites);
            (m_Sprites, m_IsLoaded) = (null, false);
            Finish();
        }

        private void Finish()
        {
            // Emptied before the call, so that a callback which asks again after an unload starts
            // a new load and its request isn't wiped.
            Action? onFinish = m_OnFinish;
            m_OnFinish = null;
            onFinish?.Invoke();
        }

        private Sprite? Find(string id)
        {
            Sprite? sprite = null;
            m_Sprites?.GetSprite(out sprite, id);
            return sprite;
        }
    }
}
