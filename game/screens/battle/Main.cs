/*
 * Takes a fight from the parameters of its screen to the way out of it. Bootstrap resumes a fight,
 * begins a trial or reports an error; a new fight is set up only in ConnectFinish, once the server
 * has answered. These ways meet in the Setup that fills the model, while the Setup for the view
 * joins model, view and controller. Backup writes the entries that Resume reads, so keys and types
 * must stay the same in both.
 */
using System.Collections.Generic;
using App.Field;
using App.Field.Objects;
using App.UI;
using App.Work;
using Engine;
using Fwk.Math;

namespace App.Sequence.Battle;

/// <summary>A fight with a monster of the map, or with a rank's boss: a new one, or one that goes on.</summary>
public sealed class Main : ScreenMain<View>
{
    private const int FrameRate = 60;

    private Model m_Model = null!;
    private Controller m_Controller = null!;
    /// <summary>
    /// The rate found on entry, which OnDestroy puts back.
    /// </summary>
    private int m_FrameRate;

    /// <summary>
    /// With a monster chosen and neither key given it does nothing, and ConnectFinish carries on.
    /// </summary>
    public override void Bootstrap(Dictionary<string, object?>? parameters, bool forward)
    {
        // That the key holds a bool is enough to resume; its value only tells which way. Backup
        // writes false, so a fight it saved is resumed too, as one left for the shop.
        if (parameters?.GetValueOrDefault("SuspendResume") is bool isCutOff)
        {
            Resume(parameters, isCutOff);
        }
        else if (parameters?.GetValueOrDefault("TestMode") is true)
        {
            BeginTrial(parameters);
        }
        else if (!GameWork.instance!.GetBattleInformation().isChosen)
        {
            // Nobody was chosen, so no server is asked that could answer.
            SetupError("");
        }
    }

    /// <summary>The server has begun a new fight, or refuses it.</summary>
    public override void ConnectFinish(object? response, bool success)
    {
        GameWork game = GameWork.instance!;
        // Taken into locals first, because the information is cleared below before they are used.
        GameWork.BattleInformation information = game.GetBattleInformation();
        (string ticket, string blockId, bool isBoss, Vector2d location) = (information.ticket, information.blockId, information.isBoss, information.location);
        if (!success)
        {
            SetupError(ticket);
            return;
        }

        game.ClearBattleInformation();
        // The monster must be known to the game and also have an object on the map. Without a
        // MonsterObjectManager the second test fails too, and the monster counts as gone.
        if (game.GetMonsterWork(ticket) is { } monster && MonsterObjectManager.instance?.Get(ticket) is not null)
        {
            Setup(game.battleId, blockId, monster, isBoss, location);
        }
        else
        {
            SetupError(ticket);
        }
    }

    /// <summary>
    /// IsReady asks only the model, so the view is asked here; as long as there is no view, the
    /// answer is false.
    /// </summary>
    public override bool IsInitialized() => base.IsInitialized() && view is { ready: true };

    /// <summary>The stage opens the view when the fight begins.</summary>
    public override void Open()
    {
    }

    public override void Close()
    {
        base.Close();
        m_Controller.Teardown();
    }

    /// <summary>How the fight stands, for when the player comes back to it.</summary>
    public override void Backup(ref Dictionary<string, object?>? parameters)
    {
        // A dictionary is made only if none was passed; otherwise its other entries stay as they
        // are.
        parameters ??= [];
        m_Model.GetBattleInformation(out string battleId, out string blockId, out string ticket, out Vector2d location, out bool isBoss);
        MonsterUnit monster = m_Model.monsterUnit;
        // False makes Resume set the player's HP to 0, restore his MP and set continueStart.
        parameters["SuspendResume"] = false;
        parameters["BattleId"] = battleId;
        parameters["BlockId"] = blockId;
        parameters["Ticket"] = ticket;
        parameters["Location"] = location;
        parameters["IsBoss"] = isBoss;
        parameters["MonsterCurrentHp"] = monster.currentHp;
        parameters["MonsterAbnormal"] = monster.actorWork.abnormalWork.dataId;
        parameters["MonsterEfficacies"] = m_Model.GetMonsterEfficacies();
        parameters["MonsterAiRowIndex"] = monster.aiRowIndex;
        // The spread copies the counts into a new array, so what the monster does later doesn't
        // alter the backup. The cast makes it the int[] that Resume looks for.
        parameters["MonsterAiCommandUsedCount"] = (int[])[.. monster.commandUsedCountArray];
        parameters["PlayerEfficacies"] = m_Model.GetPlayerEfficacies();
        parameters["PlayerPockets"] = m_Model.GetPocketCounts();
        parameters["PlayerCurrentMp"] = m_Model.playerUnit.currentMp;
        // These last three are the keys that SetTrial reads, so a trial keeps its rules when it is
        // resumed.
        parameters["IsPlayerImmortal"] = m_Model.playerUnit.isImmortal;
        parameters["IsMonsterImmortal"] = monster.isImmortal;
        parameters["IsItemNotDecrease"] = m_Model.keepsItems;
    }

    protected override void OnCreate()
    {
        // Has to be read before the next line overwrites it.
        m_FrameRate = EngineHost.Current.TargetFrameRate;
        EngineHost.Current.TargetFrameRate = FrameRate;
        m_Model = GetComponent<Model>()!;
        m_Controller = GetComponent<Controller>()!;
    }

    protected override bool IsReady() => m_Model.ready;

    protected override void Setup(View view)
    {
        Owns(new HeldFeeds());
        view.Setup(m_Model);
        m_Controller.Setup(m_Model, view);
        m_Controller.onFinish = Leave;
        m_Controller.gotoPurchaseShop = GotoPurchaseShop;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        m_Controller.AddLog();
        EngineHost.Current.TargetFrameRate = m_FrameRate;
    }

    /// <summary>Takes up a fight that was left.</summary>
    /// <param name="parameters">How it stood.</param>
    /// <param name="isCutOff">Otherwise the player was in the shop.</param>
    private void Resume(Dictionary<string, object?> parameters, bool isCutOff)
    {
        GameWork game = GameWork.instance!;
        PlayerWork player = game.playerWork!;
        string ticket = parameters["Ticket"] as string ?? "";
        Vector2d location = (Vector2d)parameters["Location"]!;
        // Without its monster the fight can't go on, so this is settled before the player or the
        // model is touched.
        if (game.GetMonsterWork(ticket) is not { } monster)
        {
            // In the shop he still lay there, without HP.
            game.SetUpdateRequestOfPlayer();
            SetupError(ticket);
            return;
        }

        // A monster that has no object on the map gets one again, at a position worked out from
        // the map's centre and the saved location. Without an observer the centre is the default
        // location.
        if (MonsterObjectManager.instance is { } monsters && monsters.Get(ticket) is null)
        {
            monsters.Activate(ticket, Field.Convert.CalculateWorldPosition(MapLocationObserver.instance?.centerLocation ?? default, location));
        }

        if (!isCutOff)
        {
            // He lies there still, whatever the servers have told of him in the meantime.
            player.currentHp = 0;
            // If the entry is missing or no int, the player keeps the MP he has.
            player.currentMp = parameters.GetValueOrDefault("PlayerCurrentMp") as int? ?? player.currentMp;
        }

        // Setup comes first: it gives the model the monster and the player, and the calls below
        // then lay the saved state over them. The player's HP and MP were set above so that the
        // model is handed them already changed.
        Setup(parameters["BattleId"] as string ?? "", parameters["BlockId"] as string ?? "", monster, (bool)parameters["IsBoss"]!, location);
        m_Model.ResumeMonster(
            (int)parameters["MonsterCurrentHp"]!,
            (int)parameters["MonsterAbnormal"]!,
            (List<BattleEfficacyResumingWork>)parameters["MonsterEfficacies"]!,
            (int)parameters["MonsterAiRowIndex"]!,
            parameters["MonsterAiCommandUsedCount"] as int[]);
        m_Model.ResumePlayer((List<BattleEfficacyResumingWork>)parameters["PlayerEfficacies"]!);
        // The pockets may be missing. The entries read by index above may not: a missing key
        // throws there.
        if (parameters.GetValueOrDefault("PlayerPockets") is PocketCount[] pockets)
        {
            m_Model.ResumePockets(pockets);
        }

        SetTrial(parameters);
        // True after the shop, false after a fight that was cut off.
        m_Model.continueStart = !isCutOff;
    }

    /// <summary>
    /// Takes only what differs between the ways into a fight; the player, his magic and the rest
    /// come from GameWork. The player must exist by then.
    /// </summary>
    private void Setup(string battleId, string blockId, MonsterWork monster, bool isBoss, Vector2d location)
    {
        GameWork game = GameWork.instance!;
        m_Model.Setup(
            battleId,
            blockId,
            monster.uniqId,
            isBoss,
            game.playerWork!,
            monster,
            game.revivalItemWork,
            game.magicWorkDictionary,
            game.efficacyIconWorkList,
            game.walkStone,
            location);
    }

    /// <summary>What is used or lost in it comes back with the player's next refresh.</summary>
    private void BeginTrial(Dictionary<string, object?> parameters)
    {
        GameWork game = GameWork.instance!;
        // A trial has empty battle and block ids, is never against a boss, and lies at the map's
        // centre. The monster must be known to GameWork, since Setup reads its uniqId unchecked.
        Setup("", "", game.GetMonsterWork((string)parameters["MonsterUniqId"]!)!, false, MapLocationObserver.instance?.centerLocation ?? default);
        SetTrial(parameters);
        game.SetUpdateRequestOfPlayer();
    }

    /// <summary>
    /// Only a stored true switches a rule on; a missing entry counts as false.
    /// </summary>
    private void SetTrial(Dictionary<string, object?> parameters) => m_Model.SetTrial(
        parameters.GetValueOrDefault("IsPlayerImmortal") is true,
        parameters.GetValueOrDefault("IsMonsterImmortal") is true,
        parameters.GetValueOrDefault("IsItemNotDecrease") is true);

    /// <summary>Whoever was to be fought has gone: the map hears of it, and the player goes back to it.</summary>
    private void SetupError(string ticket)
    {
        MessageBox.Show(Texts.Get("ERROR_NO_MONSTER_DATA"), Texts.Get("SYSTEM_DIALOG_INFORMATION"), () =>
        {
            // Removing the monster and leaving wait for the message's callback. The ticket is
            // empty if no monster was chosen.
            m_Controller.RemoveMonster(ticket);
            Leave();
        });
        m_Model.SetupError();
    }

    /// <summary>To the map, if the player came from nowhere.</summary>
    private void Leave()
    {
        Back();
        GoTo("Home", false);
    }

    private void GotoPurchaseShop() => GoTo("PurchaseShop", true, new() { ["objective"] = PurchaseShop.Objective.WalkStone });
}
