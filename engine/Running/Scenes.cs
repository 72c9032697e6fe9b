using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>The scene that is shown and the resident one, whose objects outlive every change.</summary>
public sealed class Scenes
{
    private readonly Func<string, IReadOnlyList<GameObject>> m_Source;
    private readonly Queue<(string Name, bool IsAdditive, Operation Operation)> m_Requests = new();

    /// <param name="source">Gives the templates of a scene by name; fails when there is none.</param>
    internal Scenes(Func<string, IReadOnlyList<GameObject>> source)
    {
        m_Source = source;
    }

    /// <summary>Where new objects without a parent go.</summary>
    public Scene Active { get; private set; } = new("");

    public Scene Resident { get; } = new("Resident");

    /// <summary>Ends the current scene's objects and makes those of the named one, at the head of a later frame.</summary>
    /// <param name="name">The scene's name.</param>
    /// <param name="isAdditive">The current scene stays and has the others' objects too, until it ends.</param>
    public Operation Load(string name, bool isAdditive = false)
    {
        Operation operation = new();
        m_Requests.Enqueue((name, isAdditive, operation));
        return operation;
    }

    /// <summary>Makes an outermost object survive every scene change.</summary>
    public void KeepResident(GameObject root)
    {
        root.Transform.SetParent(null);
        Resident.Add(root);
    }

    internal GameObject? Find(string name) => Find(Active.Roots, name) ?? Find(Resident.Roots, name);

    internal void RunRequests()
    {
        while (m_Requests.TryDequeue(out (string Name, bool IsAdditive, Operation Operation) request))
        {
            try
            {
                if (!request.IsAdditive)
                {
                    Active.End();
                    Active = new Scene(request.Name);
                }

                ObjectCopier.InstantiateTogether(m_Source(request.Name));
                request.Operation.Complete();
            }
            catch (Exception exception)
            {
                Log.Failure(null, $"scene {request.Name}", exception);
                request.Operation.Complete(exception.Message);
            }
        }
    }

    /// <summary>Adds a scene's objects to the resident ones.</summary>
    /// <param name="name">The scene's name.</param>
    /// <param name="author">May change the outermost templates of the scene before anything is made of them.</param>
    public void LoadResident(string name, Action<GameObject>? author = null)
    {
        IReadOnlyList<GameObject> templates = m_Source(name);
        foreach (GameObject template in templates)
        {
            author?.Invoke(template);
        }

        Scene active = Active;
        Active = Resident;
        try
        {
            ObjectCopier.InstantiateTogether(templates);
        }
        finally
        {
            Active = active;
        }
    }

    private static GameObject? Find(IReadOnlyList<GameObject> roots, string name)
    {
        foreach (GameObject root in roots)
        {
            if (Find(root, name) is { } found)
            {
                return found;
            }
        }

        return null;
    }

    private static GameObject? Find(GameObject target, string name)
    {
        if (!target.IsActive)
        {
            return null;
        }

        if (target.Name == name)
        {
            return target;
        }

        foreach (Transform child in target.Transform.Children)
        {
            if (Find(child.GameObject, name) is { } found)
            {
                return found;
            }
        }

        return null;
    }
}
