using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>Finds who handles an event and calls them, each failure contained.</summary>
internal static class HandlerCalls
{
    /// <summary>The nearest object, from the given one upwards, with a running component that handles it.</summary>
    public static GameObject? Find<THandler>(GameObject? from)
        where THandler : class
    {
        for (Transform? at = from.IsNull() ? null : from.Transform; at is not null; at = at.Parent)
        {
            foreach (Component component in at.GameObject.ComponentList)
            {
                if (component is THandler && component.IsRunning)
                {
                    return at.GameObject;
                }
            }
        }

        return null;
    }

    /// <summary>Calls all handlers on one object; those that are hidden or switched off by now only if they are to hear of it all the same.</summary>
    public static void Send<THandler, TData>(GameObject? target, TData data, Action<THandler, TData> call, bool withHidden = false)
        where THandler : class
    {
        if (target.IsNull())
        {
            return;
        }

        // A handler may add components; those didn't handle this event.
        List<Component> components = target.ComponentList;
        int count = components.Count;
        for (int i = 0; i < count && i < components.Count; i++)
        {
            if (components[i] is THandler handler && (components[i].IsRunning || (withHidden && components[i].IsCreated)))
            {
                try
                {
                    call(handler, data);
                }
                catch (Exception exception)
                {
                    Log.Failure(components[i], typeof(THandler).Name, exception);
                }
            }
        }
    }
}
