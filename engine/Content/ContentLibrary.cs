using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>Everything under the content folder by path, without regard to case: templates, sprites, data, sounds, bytes.</summary>
public sealed class ContentLibrary
{
    /// <summary>The thing of that path, such as a template ("Prefabs/UI/MessageBox"), or none. Made once, then kept.</summary>
    public T? Load<T>(string path)
        where T : class => throw new NotImplementedException();

    /// <summary>The same, off the frame.</summary>
    public Operation<T> LoadAsync<T>(string path)
        where T : class => throw new NotImplementedException();

    internal IReadOnlyList<GameObject> LoadScene(string name) => throw new NotImplementedException(name);
}
