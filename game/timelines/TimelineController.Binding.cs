using System.Collections.Generic;
using System.Linq;
using Engine;

namespace App.Timeline;

// Which object each track moves: by name, those handed in before those of the template.
public sealed partial class TimelineController
{
    private readonly Dictionary<string, GameObject?> m_TargetsForTrack = [];
    private readonly Dictionary<GameObject, PresetInstance> m_PresetInstances = [];
    [Authored] private BindableObject[] m_PresetBindableObjects = [];
    private IReadOnlyList<ExternalBindableObject> m_ExternalBindableObjects = [];
    private bool m_IsBinded;

    public enum BindTarget
    {
        Track,

        /// <summary>It is only kept.</summary>
        None,
    }

    public IReadOnlyList<ExternalBindableObject> runtimeBindableObjects => m_ExternalBindableObjects;

    public IReadOnlyList<BindableObject> presetBinadableObjects => m_PresetBindableObjects;

    /// <summary>Takes other objects; they are bound with <see cref="Rebind"/>, or with the rest if that is still to come.</summary>
    public void Bind(IReadOnlyList<ExternalBindableObject> list)
    {
        foreach (ExternalBindableObject bindable in m_ExternalBindableObjects.Concat(list))
        {
            m_TargetsForTrack.Remove(bindable.bindName);
        }

        m_ExternalBindableObjects = list;
        m_IsBinded = false;
    }

    /// <summary>Gives each track its object, once.</summary>
    public void Bind()
    {
        if (!m_IsBinded)
        {
            m_IsBinded = true;
            BindToTrack(CollectBindableObject(BindTarget.Track));
        }
    }

    public void Rebind()
    {
        m_IsBinded = false;
        Bind();
    }

    /// <summary>Forgets all objects, and destroys those that were made for it.</summary>
    public void Clear()
    {
        m_TargetsForTrack.Clear();
        m_PlayableDirectors = null;
        DestroyPresetInstances();
    }

    private void BindToTrack(List<BindableObject> bindables)
    {
        foreach (TimelineTrack track in playableDirectors.SelectMany(static director => director.Timeline?.Outputs ?? []))
        {
            if (bindables.Find(bindable => bindable.bindName == track.Name) is { } bindable && GetTargetForTrack(bindable) is { } target)
            {
                track.Target = target;
            }
        }
    }

    private List<BindableObject> CollectBindableObject(BindTarget target)
    {
        List<BindableObject> found = [.. m_ExternalBindableObjects.Where(bindable => bindable.bindTarget == target && bindable.bindName.Length > 0)];
        foreach (BindableObject preset in m_PresetBindableObjects)
        {
            if (preset.bindTarget == target && preset.bindName.Length > 0 && !found.Exists(bindable => bindable.bindName == preset.bindName))
            {
                found.Add(preset);
            }
        }

        return found;
    }

    private GameObject? GetTargetForTrack(BindableObject bindable)
    {
        if (!m_TargetsForTrack.TryGetValue(bindable.bindName, out GameObject? target))
        {
            m_TargetsForTrack.Add(bindable.bindName, target = GetTarget(bindable));
        }

        return target;
    }

    private GameObject? GetTarget(BindableObject bindable)
    {
        if (bindable is ExternalBindableObject)
        {
            return bindable.bindObject;
        }

        if (bindable.bindObject is null || !m_PresetInstances.TryGetValue(bindable.bindObject, out PresetInstance made) || made.instance.IsDestroyed)
        {
            return null;
        }

        return bindable.bindObjectChild.Length == 0 ? made.instance : made.instance.Transform.Find(bindable.bindObjectChild)?.GameObject ?? made.instance;
    }

    /// <summary>Makes a copy of each template, once for all who name it.</summary>
    private void CreatePresetInstances()
    {
        DestroyPresetInstances();
        foreach (BindableObject preset in m_PresetBindableObjects)
        {
            if (preset.bindObject is not { IsDestroyed: false } original || m_PresetInstances.ContainsKey(original))
            {
                continue;
            }

            bool isClone = original.Transform.Parent is null;
            GameObject instance = isClone ? GameObject.Instantiate(original, Transform) : original;
            if (isClone && m_IsChildrenSameLayer)
            {
                instance.SetLayer(GameObject.Layer, withChildren: true);
            }

            m_PresetInstances.Add(original, new PresetInstance(instance, isClone));
        }
    }

    private void DestroyPresetInstances()
    {
        foreach (PresetInstance made in m_PresetInstances.Values)
        {
            if (made.isClone)
            {
                made.instance.Destroy();
            }
        }

        m_PresetInstances.Clear();
    }

    /// <summary>An object for the track of a name, as the template has it.</summary>
    public class BindableObject
    {
        [Authored] private string m_BindName = "";
        [Authored] private GameObject? m_BindObject;
        [Authored] private string m_BindObjectChild = "";
        [Authored] private BindTarget m_BindTarget = BindTarget.None;

        public BindableObject()
        {
        }

        protected BindableObject(string bindName, GameObject? bindObject, BindTarget bindTarget) =>
            (m_BindName, m_BindObject, m_BindTarget) = (bindName, bindObject, bindTarget);

        public string bindName => m_BindName;

        /// <summary>A template is copied for the production.</summary>
        public GameObject? bindObject => m_BindObject;

        /// <summary>The path of what is bound inside it; empty for itself.</summary>
        public string bindObjectChild => m_BindObjectChild;

        public BindTarget bindTarget => m_BindTarget;
    }

    /// <summary>An object that is handed in while the game runs, and bound as it is.</summary>
    public sealed class ExternalBindableObject(string bindName, GameObject? bindObject, BindTarget bindTarget)
        : BindableObject(bindName, bindObject, bindTarget);

    /// <param name="instance">What is bound.</param>
    /// <param name="isClone">It was made for this production.</param>
    private readonly record struct PresetInstance(GameObject instance, bool isClone);
}
