using System.Collections.Generic;

namespace App.UI;

/// <summary>The pop-ups that a component has up, by name. It updates them every frame.</summary>
public sealed class TimeEvents
{
    private readonly Dictionary<string, TimeEvent> m_TimeEventDictionary = [];
    private readonly List<string> m_RemoveNameList = [];

    /// <summary>One that is up already stays up for another full time, with the callbacks that it has.</summary>
    public void Add(string name, TimeEvent timeEvent)
    {
        if (m_TimeEventDictionary.TryGetValue(name, out TimeEvent? running))
        {
            running.ResetTime();
        }
        else
        {
            m_TimeEventDictionary.Add(name, timeEvent);
        }
    }

    public void Update(float deltaTime)
    {
        foreach ((string name, TimeEvent timeEvent) in m_TimeEventDictionary)
        {
            if (timeEvent.Update(deltaTime))
            {
                m_RemoveNameList.Add(name);
            }
        }

        foreach (string name in m_RemoveNameList)
        {
            m_TimeEventDictionary.Remove(name);
        }

        m_RemoveNameList.Clear();
    }

    public void Clear() => m_TimeEventDictionary.Clear();
}
