/*
 * Checks action files in three ways: bytes given by hand to Loader.Create, damaged files loaded
 * from an archive through Loader.Load, and the game's own files against the master tables. The
 * last test reads the script of each monster and of the player, and looks up the actions, effects,
 * sounds, nodes and movements they name. It gathers what is missing in one list and fails only at
 * the end, so that a single run shows every fault.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using App.ActionData;
using App.Data;
using Engine;
using Xunit;
using Loader = App.ActionData.Loader;

namespace Tests;

/// <summary>Files of what monsters and the player do: how they are read, and that they name only what exists.</summary>
public sealed class ActionFileTests : EngineTest
{
    /// <summary>
    /// Holds one action, as the test below reads it: the name "A", a total time of 1.5 and no
    /// string events. The 72 zero digits make 36 bytes.
    /// </summary>
    private static readonly byte[] s_Smallest = Convert.FromHexString("0100000001410000C03F" + new string('0', 72));

    [Fact]
    public void AFileIsReadValueByValue()
    {
        ActionEntity action = Assert.Single(Loader.Create(s_Smallest).actionEntities);
        Assert.Equal(("A", 1.5f, 0), (action.name, action.totalTime, action.stringEventEntities.Length));
        // Four zero bytes give no actions, and the two bytes left over after them are not taken
        // for damage.
        Assert.Empty(Loader.Create([0, 0, 0, 0, 7, 7]).actionEntities);
    }

    [Theory]
    [InlineData("")]
    [InlineData("01000000")]
    [InlineData("FFFFFFFF")]
    [InlineData("FFFFFF7F00000000")]
    [InlineData("01000000FFFFFFFFFFFFFFFF")]
    [InlineData("0100000001410000C03FFFFFFF7F")]
    public void ADamagedFileEndsWithNothingAndOneLine(string hex)
    {
        List<string> warnings = [];
        // Outlives the test unless it is taken off again, as happens after the steps.
        Log.Written += Hear;
        Host.Scenes.LoadResident("Resident", static root => root.SetActive(root.Name == "Managers"));
        string file = Path.Combine(DataFolder, "x.zip");
        Directory.CreateDirectory(DataFolder);
        // The block closes the entry and then the archive before AddArchive opens it; a zip gets
        // its directory only when it is disposed.
        using (System.IO.Compression.ZipArchive zip = System.IO.Compression.ZipFile.Open(file, System.IO.Compression.ZipArchiveMode.Create))
        {
            using Stream entry = zip.CreateEntry("ActionData/Monsters/act_mon999.bytes").Open();
            entry.Write(Convert.FromHexString(hex));
        }

        Host.Content.AddArchive(file, DataFolder);
        // Without this flag the test would pass if the callback never came, because the assertion
        // inside it would not run.
        bool isAnswered = false;
        Loader.Load("ActionData/Monsters/act_mon999", content =>
        {
            Assert.Null(content);
            isAnswered = true;
        });
        Step(5);
        Log.Written -= Hear;
        Assert.True(isAnswered);
        // Exactly one warning is allowed, whichever place the damage is found in.
        Assert.Single(warnings);

        void Hear(LogEntry entry)
        {
            if (entry.Level == LogLevel.Warning)
            {
                warnings.Add(entry.Message);
            }
        }
    }

    [Fact]
    public void EveryScriptHasWhatTablesNameAndNamesWhatExists()
    {
        Database data = MasterTables.Load(Host);
        List<string> faults = [];
        foreach (MonsterData monster in data.monsterDataDictionary!.Values)
        {
            // Pads the number to three digits: 7 gives "act_mon007".
            string file = $"act_mon{monster.actionFile:D3}";
            GameObject body = Host.Content.Load<GameObject>($"Prefabs/Objects/Monsters/{monster.prefabId}")!;
            ContentEntity script = Read("Monsters/" + file);
            // A 0 means no skill and is dropped, 1 gives "SKILL" and 3 gives "SKILL_3".
            IEnumerable<string> skills = new[] { monster.actionId1, monster.actionId2, monster.actionId3, monster.actionId4 }
                .Where(static number => number > 0).Select(static number => number == 1 ? "SKILL" : $"SKILL_{number}");
            CheckNames(file, script, ["APPEAL", "BATTLE_IDLE", "BATTLE_IDLE_2", "ATTACK", "DAMAGE", "DEATH", "BADCONDITION", monster.rankActionId, .. skills]);
            CheckThings(file, script);
            AnimatorController moves = body.GetComponent<Animator>()!.Controller!;
            foreach (ActionEntity action in script.actionEntities)
            {
                // In these three actions a monster needs a collision event called BODY. Only the
                // name is checked, not its times.
                if (action.name is "BATTLE_IDLE" or "BATTLE_IDLE_2" or "BADCONDITION" && !Array.Exists(action.collisionEventEntities, static one => one.name == "BODY"))
                {
                    faults.Add($"{file} {action.name}: strokes go through it");
                }

                // The end must begin strictly before the action is over: with a total time of 2,
                // an end at 2 is a fault, as is none at all.
                if (action.stringEventEntities.Any(static one => one.name == "SHEILD_START") && !action.stringEventEntities.Any(one => one.name == "SHEILD_END" && one.beginTime < action.totalTime))
                {
                    faults.Add($"{file} {action.name}: the shield stays");
                }

                // Effects and collisions both name a node, which is searched for at any depth of
                // the monster's prefab.
                string[] nodes = [.. action.effectEventEntities.Select(static one => one.partName), .. action.collisionEventEntities.Select(static one => one.partName)];
                faults.AddRange(nodes.Where(node => Fwk.Core.TransformExtensions.FindRecursively(body.Transform, node) is null).Select(node => $"{file} {action.name}: no node {node}"));
                // An animation event may name either a state or the trigger that leads to it, so
                // one match of the two is enough.
                faults.AddRange(action.animationEventEntities.Where(one => !moves.States.Any(state => state.Trigger == one.name || state.Name == one.name))
                    .Select(one => $"{file} {action.name}: no movement {one.name}"));
            }
        }

        ContentEntity player = Read("Players/player");
        // The player's script has to cover both actions of each item and the action of each magic.
        CheckNames("player", player, [
            .. data.itemDataDictionary!.Values.SelectMany(static item => new[] { item.actionId, item.powerAtkActionId }),
            .. data.playerMagicDictionary!.Values.Select(static magic => magic.actionId),
        ]);
        CheckThings("player", player);
        faults.AddRange(player.actionEntities.Where(static action => action.hitEventEntities.Length == 0).Select(static action => $"player {action.name}: it never hits"));
        // Monsters may share an action file and so report the same fault more than once, hence
        // Distinct.
        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct()));

        ContentEntity Read(string name) => Loader.Create(Host.Content.Load<byte[]>("ActionData/" + name)!);

        // An empty name in a table asks for no action and is no fault.
        void CheckNames(string file, ContentEntity script, IEnumerable<string> names) => faults.AddRange(names.Distinct()
            .Where(name => name.Length > 0 && !Array.Exists(script.actionEntities, action => action.name == name)).Select(name => $"{file}: no action {name}"));

        // Effects are looked up as prefabs in the content, sounds in the tables.
        void CheckThings(string file, ContentEntity script)
        {
            faults.AddRange(script.GetEffectNames().Where(name => !Host.Content.Contains<GameObject>("Prefabs/Effects/" + name)).Select(name => $"{file}: no effect {name}"));
            faults.AddRange(script.actionEntities.SelectMany(static action => action.soundEventEntities)
                .Where(sound => data.GetSound(sound.soundId) is null).Select(sound => $"{file}: no sound {sound.soundId}"));
        }
    }
}
