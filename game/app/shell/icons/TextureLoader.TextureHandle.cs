using System;
using Engine;

namespace App.General;

public sealed partial class TextureLoader
{
    /// <summary>What all users of an icon hold. One that is given back, or never held anything, has no picture.</summary>
    public sealed class TextureHandle
    {
        private Source? m_Source;
        private Action? m_OnUnload;

        internal TextureHandle(Source? source, Action? onUnload)
        {
            m_Source = source;
            m_OnUnload = onUnload;
        }

        /// <summary>Calls back with the picture, or a sprite in its place, or neither: at once when it has come already.</summary>
        public event Action<Texture?, Sprite?> onLoaded
        {
            add
            {
                if (m_Source is { } source)
                {
                    source.Wait(value);
                }
                else
                {
                    value(null, null);
                }
            }

            remove
            {
            }
        }

        /// <summary>False while there is something to wait for; else the picture, or a sprite in its place, or neither.</summary>
        public bool TryGet(out Texture? texture, out Sprite? sprite)
        {
            (texture, sprite) = (null, null);
            return m_Source?.TryGet(out texture, out sprite) ?? true;
        }

        internal void Unload() => m_OnUnload?.Invoke();

        internal void Clear() => (m_Source, m_OnUnload) = (null, null);
    }
}
