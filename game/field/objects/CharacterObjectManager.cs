/*
 * Keeps a controller for each person's id and gives it a body only while the display mode is
 * Display3D. Activate and SetDisplayMode both end in Show, which goes by the stored mode and
 * either sets up the body or gives it back. A listener for map resets, held from start to
 * destruction, shifts the people along with the world.
 */
using System;
using System.Numerics;
using Engine;

namespace App.Field.Objects;

/// <summary>Owns the people of the field.</summary>
public sealed class CharacterObjectManager : BlockManager<CharacterObjectManager, CharacterObjectController>
{
    /// <summary>
    /// Starts as Off, the enum's zero value, so whoever is activated before a switch to Display3D
    /// has no body until then.
    /// </summary>
    private DisplayMode m_DisplayMode;

    /// <summary>The listener gets who was touched.</summary>
    public static void AddListenerOfPointerClick(Action<string> call)
    {
    }

    public static void RemoveListenerOfPointerClick(Action<string> call)
    {
    }

    /// <param name="uniqId">Whoever is there already under it is set up anew.</param>
    /// <param name="name">What the person is called.</param>
    /// <param name="prefabId">The body.</param>
    /// <param name="position">In the game's space.</param>
    public void Activate(string uniqId, string name, int prefabId, Vector3 position)
    {
        CharacterObjectController character = CreateIfNotExist(out _, uniqId);
        // Initialize gives back the body held under the old data, so Show has to come after it.
        character.Initialize(uniqId, name, prefabId, position);
        Show(character);
    }

    public override bool Release(string uniqId)
    {
        // Goes first, while the id still leads to the controller that holds the body.
        Get(uniqId)?.ReleaseView();
        return base.Release(uniqId);
    }

    public void SetDisplayMode(DisplayMode displayMode)
    {
        if (displayMode != m_DisplayMode)
        {
            m_DisplayMode = displayMode;
            foreach (CharacterObjectController character in activeUniqIdBlockDictionary.Values)
            {
                Show(character);
            }
        }
    }

    public override int GetDeactiveBlockCapacity() => 1;

    public override string GetName() => "CharacterObject";

    protected override void OnStart() => MapLocationObserver.AddListenerOfReset(OnResetPosition);

    protected override void OnDestroySingleton()
    {
        MapLocationObserver.RemoveListenerOfReset(OnResetPosition);
        base.OnDestroySingleton();
    }

    private void Show(CharacterObjectController character)
    {
        if (m_DisplayMode == DisplayMode.Display3D)
        {
            character.Setup3D();
        }
        else
        {
            // Display2D ends here too, not only Off.
            character.ReleaseView();
        }
    }

    private void OnResetPosition(Vector3 worldShift)
    {
        foreach (CharacterObjectController character in activeUniqIdBlockDictionary.Values)
        {
            // The body is a child of this transform and moves along with it.
            character.Transform.Position += worldShift;
        }
    }
}
