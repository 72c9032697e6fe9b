/*
 * Prepares a trial fight with the monster chosen in the view and then opens the battle screen.
 * OnCreate fetches the Model, which Setup hands to the view along with the actions for its
 * buttons. GotoBattle then reads the target from the model and the switches from the view, puts
 * player and monster on the map and passes the switches on as arguments. The monster goes by one
 * fixed id, which ties its work, its object and the battle's arguments together.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using App.Data;
using App.Field.Objects;
using App.Work;
using Engine;

namespace App.Sequence.Development.BattleTest;

/// <summary>Chooses any monster for a fight that no server hears of.</summary>
public sealed class Main : ScreenMain<View>
{
    public const string BattleTestMonsterUniqId = "0";

    /// <summary>How far from the middle of the map it stands, at most.</summary>
    private const float Radius = 100;

    private Model m_Model = null!;

    public void GotoBattle()
    {
        // A second click after the decision, a missing view or target, or a game without a player
        // ends here, before anything is changed.
        if (decided || view is not { } chosen || m_Model.targetMonster is not { } target || GameWork.instance is not { playerWork: { } player } game)
        {
            return;
        }

        game.ClearBattleInformation();
        ActivatePlayer(player);
        if (ActivateMonster(game, target))
        {
            GoTo("Battle", false, new Dictionary<string, object?>
            {
                ["TestMode"] = true,
                ["MonsterUniqId"] = BattleTestMonsterUniqId,
                ["IsPlayerImmortal"] = chosen.isPlayerImmortal,
                ["IsMonsterImmortal"] = chosen.isMonsterImmortal,
                ["IsItemNotDecrease"] = chosen.isItemNotDecrease,
            });
        }
    }

    protected override void OnCreate() => m_Model = GetComponent<Model>()!;

    protected override void Setup(View view)
    {
        view.Setup(m_Model);
        view.onClickBack = () => GoTo(WayBack.screen, false);
        view.onClickDecide = GotoBattle;
    }

    private static void ActivatePlayer(PlayerWork player)
    {
        // A player who already has an object on the map keeps it, along with its place.
        if (CharacterObjectManager.instance is { } characters && characters.Get(player.uniqId) is null)
        {
            characters.Activate(player.uniqId, player.name, player.skinWork!.prefabId, Vector3.Zero);
        }
    }

    private static bool ActivateMonster(GameWork game, MonsterData data)
    {
        // The id is the same for each trial, so the work and, further down, the object of an
        // earlier one must go before new ones are made.
        game.RemoveMonsterWork(BattleTestMonsterUniqId);
        if (game.AddMonsterWork(BattleTestMonsterUniqId, data.id, MonsterSearchCategory.None) is not { } monster || MonsterObjectManager.instance is not { } monsters)
        {
            // Tells GotoBattle to stay on this screen, as the battle would have no monster to
            // show.
            return false;
        }

        monster.createType = MonsterWork.CreateType.BattleTest;
        monsters.Release(BattleTestMonsterUniqId);
        monsters.Activate(monster, Vector3.Zero, true);
        RandomSource random = EngineHost.Current.Random;
        (float sin, float cos) = MathF.SinCos(random.Range(0, MathF.Tau));
        // The first factor is at most 1 and the second at most Radius, so the result stays between
        // 0 and 100. Draws of 0.25 and 60 give 0.5 * 60 = 30.
        float distance = MathF.Sqrt(random.Range(0f, 1f)) * random.Range(0, Radius);
        monsters.Get(BattleTestMonsterUniqId)!.Move(
            new Vector3(cos * distance, 0, sin * distance), Quaternion.CreateFromAxisAngle(Vector3.UnitY, random.Range(0, MathF.Tau)), 0.1f);
        return true;
    }
}
