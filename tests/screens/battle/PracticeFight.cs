using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using App.Field;
using App.Sequence.Battle;
using App.Work;
using Engine;
using Fwk.Scene;
using Convert = App.Field.Convert;
using Model = App.Sequence.Battle.Model;

namespace Tests;

/// <summary>A fight that no server knows of, against anybody whom the tables have.</summary>
internal static class PracticeFight
{
    private const string Ticket = "practice";

    public static bool isReady => SequenceManager.instance!.sequenceName == "Battle" && FindStage() is { ready: true };

    public static Model Model => SequenceManager.instance!.GameObject.GetComponentInChildren<Model>()!;

    public static Stage Stage => FindStage()!;

    /// <summary>Puts the monster before the player on the map, and asks for the fight.</summary>
    /// <param name="monsterId">Who it is.</param>
    /// <param name="heading">To which side he stands, in degrees from the north.</param>
    /// <param name="isBackFromShop">The player has lost before, and has been to the shop.</param>
    public static void Begin(int monsterId, float heading = 0, bool isBackFromShop = false)
    {
        GameWork game = GameWork.instance!;
        game.RemoveMonsterWork(Ticket);
        game.playerWork!.currentHp = game.playerWork.maxHp;
        MonsterWork monster = game.AddMonsterWork(Ticket, monsterId, MonsterSearchCategory.None)!;
        Vector3 place = CameraController.instance!.root.Position + Vector3.Transform(new Vector3(0, 0, 20), Rotations.Euler(0, heading, 0));
        SequenceManager.instance!.RequestChange(
            "Battle",
            new Dictionary<string, object?>
            {
                ["SuspendResume"] = !isBackFromShop,
                ["BattleId"] = "",
                ["BlockId"] = "",
                ["Ticket"] = Ticket,
                ["Location"] = Convert.WorldPositionToLocation(MapLocationObserver.instance!.centerLocation, place),
                ["IsBoss"] = false,
                ["MonsterCurrentHp"] = monster.GetParameterTotal(ParameterType.MaxHp),
                ["MonsterAbnormal"] = 0,
                ["MonsterEfficacies"] = new List<BattleEfficacyResumingWork>(),
                ["MonsterAiRowIndex"] = 0,
                ["MonsterAiCommandUsedCount"] = new int[5],
                ["PlayerEfficacies"] = new List<BattleEfficacyResumingWork>(),
            },
            true);
    }

    /// <summary>Draws a slash right across the monster.</summary>
    public static void Strike(EngineHost host)
    {
        Vector2 middle = host.Screen.Size * new Vector2(0.5f, 0.55f);
        Vector2 way = host.Screen.Size * new Vector2(0.25f, 0.08f);
        host.Input.Press(0, middle - way);
        host.Step();
        for (int i = 1; i <= 8; i++)
        {
            host.Input.Move(0, middle + (way * ((i / 4f) - 1)));
            host.Step();
        }

        host.Input.Release(0, middle + way);
        host.Step();
    }

    private static Stage? FindStage() => EngineHost.Current.Scenes.Active.Roots.Select(static root => root.GetComponent<Stage>()).FirstOrDefault(static stage => stage is not null);
}
