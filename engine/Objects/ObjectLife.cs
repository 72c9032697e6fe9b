using System.Collections.Generic;

namespace Engine;

/// <summary>The one place that decides when a component is created, switched on and off, and destroyed.</summary>
internal static class ObjectLife
{
    private static readonly Stack<List<Component>> s_Lists = new();
    private static readonly List<EngineObject> s_Doomed = [];

    /// <summary>Trees that are being created: nothing in them is switched on before all of it exists.</summary>
    private static readonly List<Transform> s_Waking = [];
    private static long s_Created;

    /// <summary>Brings to life what is new, or what is switched on for the first time: creates all of it, then switches on what the scene allows.</summary>
    public static void Wake(GameObject root)
    {
        if (root.Transform.Parent is { Life: Life.Gone } gone && !s_Doomed.Contains(gone.GameObject))
        {
            // A late answer has made it: it ends with the next destroys.
            s_Doomed.Add(gone.GameObject);
        }

        MarkActive(root, IsActiveAbove(root));
        s_Waking.Add(root.Transform);
        if (root.ActiveSelf)
        {
            CreateTree(root);
        }

        s_Waking.Remove(root.Transform);
        RefreshTree(root);
    }

    public static void Create(Component component)
    {
        if (component.IsCreated || component.IsDestroyed)
        {
            return;
        }

        component.IsCreated = true;
        component.CreationNumber = ++s_Created;
        component.Invoke(Callback.Create);
    }

    /// <summary>After a change of the object's own switch.</summary>
    public static void OnSwitched(GameObject target)
    {
        if (target.ActiveSelf)
        {
            Wake(target);
        }
        else
        {
            RefreshTree(target);
        }
    }

    /// <summary>Works out anew who below the object is active, then makes every OnEnable and OnDisable that follows from it.</summary>
    public static void RefreshTree(GameObject root)
    {
        List<Component> changed = Rent();
        List<Routine>? stopped = null;
        Collect(root, IsActiveAbove(root), changed, ref stopped);
        if (stopped is not null)
        {
            RoutineRunner.Stop(stopped);
        }

        foreach (Component component in changed)
        {
            if (!component.IsCreated && !IsWaking(component.Transform))
            {
                Wake(component.GameObject);
            }

            Refresh(component);
        }

        Return(changed);
    }

    /// <summary>Makes the OnEnable or OnDisable that one component is due.</summary>
    public static void Refresh(Component component)
    {
        bool shouldRun = component.IsRunning && component.Life == Life.Alive;
        if (shouldRun == component.IsSwitchedOn || (shouldRun && IsWaking(component.Transform)))
        {
            return;
        }

        component.IsSwitchedOn = shouldRun;
        FrameSteps steps = EngineHost.Current.Steps;
        if (shouldRun)
        {
            steps.Add(component);
            component.Invoke(Callback.Enable);
        }
        else
        {
            steps.Remove(component);
            component.Invoke(Callback.Disable);
        }
    }

    public static void Destroy(GameObject target)
    {
        if (target.Life != Life.Alive)
        {
            return;
        }

        if (target.IsTemplate)
        {
            target.Life = Life.Gone;
            return;
        }

        target.Transform.Detach();
        Doom(target);
        s_Doomed.Add(target);
    }

    public static void Destroy(Component component)
    {
        if (component.Life != Life.Alive || component is Transform)
        {
            return;
        }

        Doom(component);
        s_Doomed.Add(component);
    }

    /// <summary>Ends everything that Destroy was called for, and what ends with it.</summary>
    public static void RunDestroys()
    {
        for (int i = 0; i < s_Doomed.Count; i++)
        {
            if (s_Doomed[i] is GameObject { Life: Life.Doomed or Life.Gone } target)
            {
                End(target);
            }
            else if (s_Doomed[i] is Component { Life: Life.Doomed } component)
            {
                End(component);
            }
        }

        s_Doomed.Clear();
    }

    /// <summary>A child that is moved out of a tree while it ends lives on.</summary>
    public static void Revive(GameObject target)
    {
        target.Life = Life.Alive;
        foreach (Component component in target.ComponentList)
        {
            component.Life = Life.Alive;
            if (component.IsSwitchedOn)
            {
                EngineHost.Current.Steps.Add(component);
            }
        }

        foreach (Transform child in target.Transform.Children)
        {
            Revive(child.GameObject);
        }
    }

    private static bool IsActiveAbove(GameObject target) =>
        target.Transform.Parent is { } parent ? parent.GameObject.IsActive : target.OwnScene is not null;

    private static bool IsWaking(Transform target)
    {
        foreach (Transform root in s_Waking)
        {
            if (target.IsChildOf(root))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Lets who is created read the tree as it will be.</summary>
    private static void MarkActive(GameObject target, bool above)
    {
        target.IsActive = above && target.ActiveSelf;
        foreach (Transform child in target.Transform.Children)
        {
            MarkActive(child.GameObject, target.IsActive);
        }
    }

    private static void CreateTree(GameObject target)
    {
        for (int i = 0; i < target.ComponentList.Count && target.ActiveSelf; i++)
        {
            Create(target.ComponentList[i]);
        }

        // Creating may move children about or away: each is created once, whichever list it stands in by now.
        for (int i = 0; i < target.Transform.ChildCount && target.ActiveSelf; i++)
        {
            Transform child = target.Transform.GetChild(i);
            if (child.GameObject.ActiveSelf)
            {
                CreateTree(child.GameObject);
                if (i >= target.Transform.ChildCount || target.Transform.GetChild(i) != child)
                {
                    i = -1;
                }
            }
        }
    }

    private static void Collect(GameObject target, bool above, List<Component> changed, ref List<Routine>? stopped)
    {
        bool active = above && target.ActiveSelf;
        target.IsActive = active;
        foreach (Component component in target.ComponentList)
        {
            // What hung below something switched off is created when it is moved out of there.
            if (component.IsSwitchedOn != component.IsRunning || (active && !component.IsCreated && component.Life == Life.Alive))
            {
                changed.Add(component);
            }

            if (!active && component.Routines is { Count: > 0 } routines)
            {
                (stopped ??= []).AddRange(routines);
            }
        }

        foreach (Transform child in target.Transform.Children)
        {
            Collect(child.GameObject, active, changed, ref stopped);
        }
    }

    private static void Doom(GameObject target)
    {
        target.Life = Life.Doomed;
        foreach (Component component in target.ComponentList)
        {
            Doom(component);
        }

        foreach (Transform child in target.Transform.Children)
        {
            Doom(child.GameObject);
        }
    }

    private static void Doom(Component component)
    {
        if (component.Life == Life.Alive)
        {
            component.Life = Life.Doomed;
            EngineHost.Current.Steps.Remove(component);
        }
    }

    private static void End(GameObject root, int rounds = 10)
    {
        List<Component> tree = Rent();
        MarkEnding(root, tree);
        foreach (Component component in tree)
        {
            if (component.Life == Life.Ending)
            {
                SwitchOff(component);
            }
        }

        foreach (Component component in tree)
        {
            if (component.Life == Life.Ending)
            {
                component.GameObject.HasEnded = true;
                EndCreated(component);
            }
        }

        // Only now is the tree gone: until here it read as present.
        foreach (Component component in tree)
        {
            if (component.Life == Life.Ending)
            {
                component.Life = Life.Gone;
                component.GameObject.Life = Life.Gone;
                component.GameObject.IsActive = false;

                // Others in the tree may have given it something since its own turn.
                component.DisposeOwned();
            }
        }

        Return(tree);

        // What was hung or added meanwhile ends too, unless that goes on for ever.
        if (rounds > 0 && root.Life == Life.Gone && HasLiving(root))
        {
            End(root, rounds - 1);
        }
    }

    private static bool HasLiving(GameObject target)
    {
        foreach (Component component in target.ComponentList)
        {
            if (component.Life == Life.Alive)
            {
                return true;
            }
        }

        foreach (Transform child in target.Transform.Children)
        {
            if (HasLiving(child.GameObject))
            {
                return true;
            }
        }

        return false;
    }

    private static void End(Component component)
    {
        component.Life = Life.Ending;
        SwitchOff(component);
        EndCreated(component);
        component.Life = Life.Gone;
        component.GameObject.ComponentList.Remove(component);
    }

    private static void SwitchOff(Component component)
    {
        EngineHost.Current.Routines.StopAll(component);
        if (component.IsSwitchedOn)
        {
            component.IsSwitchedOn = false;
            EngineHost.Current.Steps.Remove(component);
            component.Invoke(Callback.Disable);
        }
    }

    private static void EndCreated(Component component)
    {
        if (component.IsCreated)
        {
            component.Invoke(Callback.Destroy);
        }

        component.DisposeOwned();
    }

    private static void MarkEnding(GameObject target, List<Component> tree)
    {
        if (target.Life != Life.Gone)
        {
            target.Life = Life.Ending;
        }

        foreach (Component component in target.ComponentList)
        {
            // One that was destroyed by itself earlier ends here, with its object.
            if (component.Life != Life.Gone)
            {
                component.Life = Life.Ending;
                tree.Add(component);
            }
        }

        foreach (Transform child in target.Transform.Children)
        {
            MarkEnding(child.GameObject, tree);
        }
    }

    /// <summary>Forgets what an earlier host left undone.</summary>
    public static void Reset()
    {
        s_Doomed.Clear();
        s_Waking.Clear();
    }

    private static List<Component> Rent() => s_Lists.TryPop(out List<Component>? list) ? list : [];

    private static void Return(List<Component> list)
    {
        list.Clear();
        s_Lists.Push(list);
    }
}
