/*
 * Draws sheets of all monsters in the tables and of nine people, with one figure per row and its
 * five poses in columns. Each test creates models with ids such as "2-4" for row and pose, steps
 * until they are loaded, starts their movements, waits, and has Show draw them by day, by night
 * and from afar. The assertions cover only errors; how the figures look is for a person to judge.
 * DestroyAll clears each sheet before the next one uses the same ids and places.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using App.Data;
using App.Field.Models;
using App.General;
using Engine;
using Tests.Servers;
using Xunit;
using DayAndNight = App.Field.Environments.Environment;

namespace Tests;

/// <summary>Everybody who lives on the map, in all that they do, on sheets for people to look at.</summary>
public sealed class FigureLookTests : WindowTest
{
    /// <summary>
    /// The most figures on a sheet, for monsters and people alike.
    /// </summary>
    private const int Rows = 5;

    private readonly Database m_Data;

    public FigureLookTests()
    {
        LifeTest.OpenMap(Host);
        m_Data = MasterTables.Load(Host);
        Box ground = new GameObject("Floor").AddComponent<Box>();
        // A height of 1 around -0.5 puts the top at 0, where the figures stand.
        ground.Transform.Position = new Vector3(0, -0.5f, 0);
        ground.Size = new Vector3(900, 1, 900);
        ground.Color = new Color(0.93f, 0.91f, 0.85f);
    }

    /// <summary>Standing, walking, appealing, hit, beaten.</summary>
    [Fact]
    public void EveryMonsterMoves()
    {
        // Sorted by size, because each sheet takes neighbours from this list and its last monster
        // must be the largest.
        MonsterData[] monsters = [.. m_Data.monsterDataDictionary!.Values.OrderBy(SizeOf)];
        for (int first = 0, sheet = 1; first < monsters.Length; sheet++)
        {
            // Bosses have a sheet of their own.
            MonsterData[] shown = [.. monsters.Skip(first).TakeWhile(monster => SizeOf(monster) < SizeOf(monsters[first]) * 2).Take(Rows)];
            // A sheet ends before a monster twice the size of its first: of 10, 12, 19 and 20, the
            // last begins a new one. Sizes must be above 0, or no monster would be taken.
            first += shown.Length;
            float size = SizeOf(shown[^1]);
            List<MonsterModelView> views = [];
            for (int i = 0; i < shown.Length; i++)
            {
                for (int pose = 0; pose < 5; pose++)
                {
                    MonsterModelView view = MonsterModelManager.instance!.Create($"{i}-{pose}", "", shown[i], "")!;
                    Place(view, i - ((shown.Length - 1) / 2f), pose, size);
                    views.Add(view);
                }
            }

            // The action data must be there as well, because the actions are played right after
            // this.
            StepUntil(() => views.TrueForAll(static view => view.isInitialized && view.actionDataContent is not null));
            // The actions start at different times so that one picture catches them all: at the
            // drawing, DEATH has run for 1.42, APPEAL for 0.62 and DAMAGE for 0.12.
            Do(4, "DEATH");
            Wait(0.8f);
            Do(2, "APPEAL");
            Wait(0.5f);
            Do(3, "DAMAGE");
            // Only pose 1 walks; the others get a speed of 0.
            views.ForEach(view => view.SetFloatForSpeed(view.uniqId.EndsWith("-1", StringComparison.Ordinal) ? 1 : 0));
            Wait(0.12f);
            Show(size, $"monsters-{sheet}");
            MonsterModelManager.instance!.DestroyAll();
            Step();

            // The hyphen is part of the match, so pose 4 finds "0-4" but not "4-0".
            void Do(int pose, string action) => views.Where(view => view.uniqId.EndsWith($"-{pose}", StringComparison.Ordinal)).ToList().ForEach(view => view.PlayAction(action));
        }

        Assert.Empty(Errors);
    }

    /// <summary>Standing, walking, running, stretching, waving.</summary>
    [Fact]
    public void EveryPersonMoves()
    {
        int[] bodies = [109010101, 109020101, 109030101, 109040101, 109050101, 109060101, 109070101, 109080101, 109090101];
        for (int sheet = 0; sheet < 2; sheet++)
        {
            // Nine bodies make sheets of five and four; Math.Min keeps the second range from
            // running past the end.
            int[] shown = bodies[(sheet * Rows)..Math.Min((sheet + 1) * Rows, bodies.Length)];
            List<CharacterModelView> views = [];
            for (int i = 0; i < shown.Length; i++)
            {
                for (int pose = 0; pose < 5; pose++)
                {
                    CharacterModelView view = CharacterModelManager.instance!.Create($"{i}-{pose}", "", shown[i])!;
                    Place(view, i - ((shown.Length - 1) / 2f), pose, 16);
                    views.Add(view);
                }
            }

            StepUntil(() => views.TrueForAll(static view => view.isInitialized));
            foreach (CharacterModelView view in views)
            {
                // The last character of the id is the pose, which works as long as poses have one
                // digit. Pose 0 has no case and just stands.
                switch (view.uniqId[^1])
                {
                    case '1': view.SetFloatForSpeed(1); break;
                    case '2': view.SetFloatForSpeed(2); break;
                    case '3': view.SetTriggerForFieldAppeal(); break;
                    case '4': view.SetTriggerForViewAppeal(1); break;
                }
            }

            Wait(1.22f);
            Show(16, $"people-{sheet + 1}");
            CharacterModelManager.instance!.DestroyAll();
            Step();
        }

        Assert.Empty(Errors);
    }

    /// <summary>
    /// Takes the larger of the two, so that a low but wide monster gets enough room as well.
    /// </summary>
    private static float SizeOf(MonsterData monster) => Math.Max(monster.refTopY, monster.shadowRadiusX);

    /// <summary>
    /// Column 2 is in the middle, and callers pass rows centred on 0. With a size of 10, columns
    /// are 12 apart and run from -24 to 24, and rows are 24 apart.
    /// </summary>
    private static void Place(BaseModelView view, float row, int column, float size)
    {
        view.Transform.Position = new Vector3((column - 2) * size * 1.2f, 0, -row * size * 2.4f);
        view.Transform.LocalEulerAngles = new Vector3(0, 180 - 25, 0);
    }

    private void Wait(float seconds)
    {
        for (float time = 0; time < seconds; time += 0.02f)
        {
            Host.Step(0.02f);
        }
    }

    /// <summary>By day and by night.</summary>
    private void Show(float size, string name)
    {
        Transform camera = MainCamera.instance!.cacheTransform;
        // Must be set before Forward is read below, since the camera is moved back along it. The
        // distance grows with the size, so small and large figures fill the picture alike.
        camera.LocalEulerAngles = new Vector3(38, 0, 0);
        camera.Position = (camera.Forward * (-size * 30)) + new Vector3(0, size * 0.35f, 0);
        MainCamera.instance.cacheCamera.FieldOfView = 24;

        // Without the sky, which the camera is outside of.
        DayAndNight.instance!.Enabled = false;
        Host.Surroundings.HasHaze = false;
        foreach ((string time, int hour) in new[] { ("day", 12), ("night", 22) })
        {
            DayAndNight.instance.clock = new SetClock { Now = new DateTimeOffset(2026, 4, 1, hour, 0, 0, TimeSpan.Zero) };
            DayAndNight.instance.SetNighttimeEnabled(true);
            // A step of no length brings in the new light without moving the figures on, so day
            // and night show the same poses.
            Host.Step(0);
            Draw($"{name}-{time}");
        }

        // As small as at the other end of a street.
        camera.Position -= camera.Forward * (size * 60);
        // Drawn from 90 sizes away instead of 30, still in the light of the night, which the loop
        // set last.
        Draw($"{name}-far");
    }
}
