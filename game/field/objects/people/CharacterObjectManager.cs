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
        bool isScaledDown = MainCamera.instance?.IsMode(MainCamera.Mode.Percent) ?? false;
        foreach (CharacterObjectController character in activeUniqIdBlockDictionary.Values)
        {
            character.UpdateMapPosition(isScaledDown ? ScaleDown(character.position) : character.position);
            character.UpdateView(Time.Delta);
        }
    }

    private static Vector3 ScaleDown(Vector3 position)
    {
        Vector3 root = CameraController.instance?.rootRelativePosition ?? default;
        return (position - root) with { Y = 0 } * (MapManager.instance?.zoomBaseScale_Total ?? 1);
    }
}
