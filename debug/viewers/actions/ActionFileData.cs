/*
 * Turns monster records into entries that hold the paths and numbers needed to load and show a
 * model. Both constructors are private, so entries come from CreateList: one constructor reads a
 * monster, the other builds the player from constants and a camera it is given. Nothing in an
 * entry changes after that.
 */
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using App.Data;
using App.Work;

namespace App.Sequence.Viewer.ActionViewer;

/// <summary>Somebody who acts: his model, the file of his actions, and how a fight looks at him.</summary>
public sealed class ActionFileData : Entry
{
    private const int PlayerBody = 109010101;

    private ActionFileData(MonsterData monster)
        : base(monster.id, WorkText.Get(monster.nameTextId))
    {
        // D3 pads to three digits at least: 7 gives act_mon007, while 1234 stays act_mon1234.
        actionFileName = $"Monsters/act_mon{monster.actionFile:D3}";
        modelName = $"Prefabs/Objects/Monsters/{monster.prefabId}";
        iconName = WorkText.Picture("MonIcon", monster.prefabId);
        shadowScale = new Vector2(monster.shadowRadiusX, monster.shadowRadiusY);
        cameraData = GetCamera(monster);
    }

    /// <summary>
    /// CreateList calls this with the first monster's camera, so an empty collection of monsters
    /// gives no player either.
    /// </summary>
    private ActionFileData(CameraData camera)
        : base(0, "Player")
    {
        actionFileName = "Players/player";
        modelName = $"Prefabs/Objects/Characters/{PlayerBody}";
        iconName = WorkText.Picture("SkinIcon", PlayerBody);
        isPlayer = true;
        shadowScale = new Vector2(5, 3);
        cameraData = camera;
    }

    /// <summary>Below "ActionData/".</summary>
    public string actionFileName { get; }

    public string modelName { get; }

    public string iconName { get; }

    public bool isPlayer { get; }

    public Vector2 shadowScale { get; }

    public CameraData cameraData { get; }

    /// <summary>All monsters, then the player, at whom one looks as at the first of them.</summary>
    public static ActionFileData[] CreateList(IReadOnlyCollection<MonsterData> monsters) =>
    [
        .. monsters.Select(static monster => new ActionFileData(monster)),
        .. monsters.Take(1).Select(static monster => new ActionFileData(GetCamera(monster))),
    ];

    /// <summary>
    /// The distance goes along z, before the monster, from where the half turn in CameraData makes
    /// the camera look back.
    /// </summary>
    private static CameraData GetCamera(MonsterData monster) => new(new Vector3(0, monster.height, monster.distanceCvE), monster.degree, monster.fieldOfView);
}
