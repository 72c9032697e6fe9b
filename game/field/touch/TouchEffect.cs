/*
 * Turns the fingers that the engine reports in each update into particle effects: one that starts
 * gets a Touch, one that moves carries it along, and one that lifts stops it. A Touch in use
 * stands in m_TouchDictionary under its finger's id; a stopped one waits in m_StopList for the
 * next finger. Change rebuilds the touches in use at once, while stopped ones keep their old
 * effect until GetTouch takes them again. OnCreateSingleton has to run first, since it finds the
 * camera and fills the templates by id.
 */
using System.Collections.Generic;
using System.Globalization;
using System.Numerics;
using Engine;
using Fwk.Core;

namespace App.Effect;

/// <summary>Follows every finger with an effect of its own. Templates are called by numbers, which are the effects' ids.</summary>
public sealed partial class TouchEffect : SingletonBehaviour<TouchEffect>
{
    [Authored] private int m_DefaultIndex;
    [Authored] private GameObject[] m_Prefabs = [];

    private readonly Dictionary<int, GameObject> m_PrefabDictionary = [];
    private readonly Dictionary<int, Touch> m_TouchDictionary = new(4);
    private readonly List<Touch> m_StopList = new(4);
    private Camera m_Camera = null!;
    /// <summary>
    /// Stays 0 until Change picks a template; unless a template has the id 0, GetCurrentPrefab
    /// falls back to the default one meanwhile.
    /// </summary>
    private int m_EffectId;

    /// <summary>Which template shows unless an effect was chosen; one that doesn't exist changes nothing.</summary>
    public int defaultIndex
    {
        set
        {
            if (value >= 0 && value < m_Prefabs.Length && value != m_DefaultIndex)
            {
                m_DefaultIndex = value;
                // Unless a template is called 0, this selects the new default, and so also
                // replaces an effect that was chosen before.
                Change(0);
            }
        }
    }

    /// <inheritdoc cref="defaultIndex"/>
    public static void ChangeDefaultEffectIndex(int value)
    {
        if (instance is { } effect)
        {
            effect.defaultIndex = value;
        }
    }

    /// <inheritdoc cref="Change"/>
    public static void ChangeEffect(int id) => instance?.Change(id);

    /// <summary>Chooses an effect, also for the fingers that touch now; an id that no template has chooses the default.</summary>
    public void Change(int effectId)
    {
        // With templates "101" and "102" and default index 0, 102 stays 102, while 999 becomes
        // 101.
        effectId = m_PrefabDictionary.ContainsKey(effectId) ? effectId : GetId(m_Prefabs[m_DefaultIndex]);
        if (effectId == m_EffectId)
        {
            return;
        }

        m_EffectId = effectId;
        foreach (Touch touch in m_TouchDictionary.Values)
        {
            Renew(touch);
        }
    }

    public GameObject GetCurrentPrefab() => m_PrefabDictionary.GetValueOrDefault(m_EffectId) ?? m_Prefabs[m_DefaultIndex];

    public void OnFingerDown(Finger finger)
    {
        // A finger that is already followed keeps its touch; adding its id a second time would
        // throw.
        if (!m_TouchDictionary.ContainsKey(finger.Id))
        {
            Touch touch = GetTouch();
            // Placed before it plays, because a reused touch still stands where its last finger
            // lifted.
            touch.SetPosition(GetWorldPosition(finger.Position));
            touch.Play();
            m_TouchDictionary.Add(finger.Id, touch);
        }
    }

    /// <summary>
    /// Without a touch for the finger, as after OnDisable, nothing happens.
    /// </summary>
    public void OnFingerMove(Finger finger) => m_TouchDictionary.GetValueOrDefault(finger.Id)?.SetPosition(GetWorldPosition(finger.Position));

    public void OnFingerUp(Finger finger)
    {
        if (m_TouchDictionary.Remove(finger.Id, out Touch? touch))
        {
            touch.SetPosition(GetWorldPosition(finger.Position));
            touch.Stop();
            // Goes to the end of the list, so index 0 is the touch that was stopped first, whose
            // particles have had the longest time to fade.
            m_StopList.Add(touch);
        }
    }

    protected override void OnCreateSingleton()
    {
        m_Camera = GetComponent<Camera>()!;
        foreach (GameObject prefab in m_Prefabs)
        {
            // The names of the templates must be distinct whole numbers: parsing throws on other
            // text, and Add on a repeated id.
            m_PrefabDictionary.Add(GetId(prefab), prefab);
        }
    }

    protected override void OnUpdate()
    {
        IReadOnlyList<Finger> fingers = EngineHost.Current.Input.Fingers;
        for (int i = 0; i < fingers.Count; i++)
        {
            Finger finger = fingers[i];
            if (finger.IsPretended)
            {
                continue;
            }

            switch (finger.Phase)
            {
                case FingerPhase.Started: OnFingerDown(finger); break;
                case FingerPhase.Updated: OnFingerMove(finger); break;
                case FingerPhase.Ended: OnFingerUp(finger); break;
            }
        }
    }

    /// <summary>Nobody sees where the fingers lift.</summary>
    protected override void OnDisable()
    {
        foreach (Touch touch in m_TouchDictionary.Values)
        {
            touch.Stop();
            m_StopList.Add(touch);
        }

        // A finger that stays down through this gets no effect again until it starts anew, since
        // only OnFingerDown adds entries.
        m_TouchDictionary.Clear();
    }

    private static int GetId(GameObject prefab) => int.Parse(prefab.Name, CultureInfo.InvariantCulture);

    /// <summary>Where the look through a point of the screen meets the plane of the effects.</summary>
    private Vector3 GetWorldPosition(Vector2 screenPosition)
    {
        (Vector3 origin, Vector3 direction) = m_Camera.ScreenToRay(screenPosition);
        // Goes along the ray to Z = 0: origin (0, 0, -10) and direction (0.6, 0, 0.8) give the
        // factor -12.5 and the point (7.5, 0, 0). A ray parallel to the plane never meets it, so
        // its origin is flattened instead of dividing by zero.
        return direction.Z == 0 ? origin with { Z = 0 } : origin - (direction * (origin.Z / direction.Z));
    }

    /// <summary>The one that was lifted first, or a new one.</summary>
    private Touch GetTouch()
    {
        if (m_StopList.Count == 0)
        {
            Touch made = new();
            made.Create(m_EffectId, GetCurrentPrefab(), Transform, GameObject.Layer);
            return made;
        }

        Touch touch = m_StopList[0];
        m_StopList.RemoveAt(0);
        Renew(touch);
        return touch;
    }

    private void Renew(Touch touch)
    {
        if (touch.particleId != m_EffectId)
        {
            touch.Destroy();
            touch.Create(m_EffectId, GetCurrentPrefab(), Transform, GameObject.Layer);
        }
    }
}
