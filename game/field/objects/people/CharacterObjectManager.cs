using System.Numerics;
using App.General;
using Engine;

namespace App.Field.Objects;

/// <summary>Owns the people of the field.</summary>
public sealed class CharacterObjectManager : FieldObjectManager<CharacterObjectManager, CharacterObjectController>
{
    /// <param name="uniqId">Whoever is there already under it is set up anew.</param>
    /// <param name="name">What the person is called.</param>
    /// <param name="prefabId">The body.</param>
    /// <param name="position">In the game's space.</param>
    public void Activate(string uniqId, string name, int prefabId, Vector3 position)
    {
        CharacterObjectController character = CreateIfNotExist(out _, uniqId);
        character.Initialize(uniqId, name, prefabId, position);
        Show(character);
    }

    public override int GetDeactiveBlockCapacity() => 1;

    public override string GetName() => "CharacterObject";

    protected override void OnUpdate()
    {
        PlaceOnMap();
        foreach (CharacterObjectController character in activeUniqIdBlockDictionary.Values)
        {
            character.UpdateView(Time.Delta);
        }
    }

    /// <summary>What is drawn in this frame was placed before.</summary>
    protected override void OnResetPosition(Vector3 worldShift)
    {
        base.OnResetPosition(worldShift);
        PlaceOnMap();
    }

    private void PlaceOnMap()
    {
        float scale = MapManager.instance?.zoomBaseScale_Total ?? 1;
        Vector3? middle = MainCamera.instance?.IsMode(MainCamera.Mode.Percent) == true ? CameraController.instance?.rootRelativePosition ?? default : null;
        foreach (CharacterObjectController character in activeUniqIdBlockDictionary.Values)
        {
            if (middle is { } root)
            {
                character.UpdateMapPosition((character.position - root) with { Y = 0 } * scale, scale);
            }
            else
            {
                character.UpdateMapPosition(character.position, 1);
            }
        }
    }
}
