using System;
using Engine;

namespace App.General;

public sealed partial class TextureLoader
{
    /// <summary>What a user of an icon holds until it shows another one.</summary>
    public class TextureHandle
    {
        /// <summary>Calls back with the picture, or a sprite in its place, or neither: at once when it has come already.</summary>
        public event Action<Texture?, Sprite?> onLoaded
        {
            add => value(null, null);
            remove
            {
            }
        }

        internal void Unload()
        {
        }
    }
}
