/*
 * Holds the outcome of one load and hands it to those who wait. It starts as loading, and either
 * SetImage or Release ends that state for good. From then on Wait calls back at once, with two
 * nulls if the load brought nothing or the source was released.
 */
using System;
using Engine;

namespace App.General;

public sealed partial class TextureLoader
{
    /// <summary>What one load brings, for all who wait for it.</summary>
    internal sealed class Source
    {
        private Texture? m_Texture;
        private Sprite? m_FallbackSprite;
        private Action<Texture?, Sprite?>? m_OnLoaded;
        private bool m_IsLoading = true;

        /// <summary>Calls back with the picture, now or when it comes.</summary>
        public void Wait(Action<Texture?, Sprite?> onLoaded)
        {
            if (m_IsLoading)
            {
                m_OnLoaded += onLoaded;
            }
            else
            {
                onLoaded(m_Texture, m_FallbackSprite);
            }
        }

        public bool TryGet(out Texture? texture, out Sprite? sprite)
        {
            (texture, sprite) = (m_Texture, m_FallbackSprite);
            // True means only that the waiting is over; both values may still be null.
            return !m_IsLoading;
        }

        public void SetImage(Texture? texture, Sprite? sprite)
        {
            // The first result counts. One that arrives after Release is ignored too, since that
            // also ends the loading state.
            if (m_IsLoading)
            {
                (m_Texture, m_FallbackSprite, m_IsLoading) = (texture, sprite, false);
                // The state is already final here, so a callback that calls Wait again is answered
                // at once.
                Action<Texture?, Sprite?>? onLoaded = m_OnLoaded;
                m_OnLoaded = null;
                onLoaded?.Invoke(texture, sprite);
            }
        }

        /// <summary>Who still waits is never called.</summary>
        public void Release() => (m_Texture, m_FallbackSprite, m_OnLoaded, m_IsLoading) = (null, null, null, false);
    }
}
