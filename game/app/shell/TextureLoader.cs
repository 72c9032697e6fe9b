using Fwk.Core;

namespace App.General;

/// <summary>Keeps the icons that screens have loaded; none does yet.</summary>
public sealed class TextureLoader : SingletonBehaviour<TextureLoader>
{
    public void UnloadAll()
    {
    }

    /// <summary>Gives back the icons that were loaded for the screen that is left.</summary>
    public void UnloadAllDependsOnSequence()
    {
    }
}
