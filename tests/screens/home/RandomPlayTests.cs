using System;
using System.Collections.Generic;
using System.Numerics;
using App.General;
using Engine;
using Xunit;

namespace Tests;

/// <summary>Hands the game to somebody who touches anything at any time.</summary>
public sealed class RandomPlayTests() : LongPlayTest("open a block,,guardian,,,0\nopen a block,,gift box,,,20"), IBrowser
{
    private static readonly Key[] s_Keys =
        [Key.Escape, Key.Enter, Key.Left, Key.Right, Key.Up, Key.Down, Key.Q, Key.E, Key.R, Key.F, Key.Z, Key.C, Key.F6, Key.F7, Key.Control, Key.Shift, Key.Tab];

    private readonly Queue<string> m_Last = [];
    private Random m_Luck = new();

    /// <summary>Whatever somebody does, nothing fails and there is a way on. ACTIONS says how many; SEED finds a failure again.</summary>
    [Fact]
    public void NothingFailsAndThereIsAlwaysAWayOn()
    {
        int seed = ReadLength("SEED", 1);
        m_Luck = new Random(seed);
        Host.Devices.HasMishaps = true;
        Host.Devices.Browser = this;
        int actions = ReadLength("ACTIONS", 200);
        for (int i = 1; i <= actions; i++)
        {
            try
            {
                Act();
                if (i % 100 == 0)
                {
                    CalmDown();
                    ReturnToMap();
                }
                else
                {
                    AssertNoComplaints();
                }
            }
            catch (Exception failure) when (failure is not OperationCanceledException)
            {
                throw new InvalidOperationException($"Seed {seed}, action {i}: {string.Join("; ", m_Last)}\n{failure.Message}", failure);
            }
        }
    }

    bool IBrowser.Open(string url) => true;

    private void Act()
    {
        Vector2 place = m_Luck.Next(2) == 0 ? Place() : ControlPlace();
        switch (m_Luck.Next(20))
        {
            case < 9:
                Note($"tap {place}");
                Host.Input.Press(0, place);
                Step(m_Luck.Next(1, 4));
                Host.Input.Release(0, place);
                break;
            case 9:
                Note($"long {place}");
                Host.Input.Press(0, place);
                Step(45);
                Host.Input.Release(0, place);
                break;
            case < 13:
                Vector2 to = Place();
                Note($"drag {place} {to}");
                Host.Input.Press(0, place);
                for (int i = 0; i < 6; i++)
                {
                    Host.Input.Move(0, Vector2.Lerp(place, to, i / 5f));
                    Step();
                }

                Host.Input.Release(0, to);
                break;
            case 13:
                Note($"wheel {place}");
                Host.Input.Wheel(place, m_Luck.Next(-3, 4));
                break;
            case < 16:
                Key key = s_Keys[m_Luck.Next(s_Keys.Length)];
                Note($"key {key}");
                Host.Input.KeyDown(key);
                Step(m_Luck.Next(1, 20));
                Host.Input.KeyUp(key);
                break;
            case < 18:
                Note("walk");
                Host.Devices.Walker.GoTo(GameStart.Home.Moved(new Vector2(m_Luck.Next(-300, 300), m_Luck.Next(-300, 300))));
                break;
            case 18:
                Note("pause");
                Host.Input.CancelAll();
                Host.SetPaused(true);
                Step(m_Luck.Next(1, 40));
                Host.SetPaused(false);
                break;
            default:
                Note("size");
                Host.Screen.Resize(new Vector2(9, 16) * m_Luck.Next(20, 80));
                break;
        }

        Step(m_Luck.Next(1, 30));
    }

    /// <summary>Grants everything, and has the signal back.</summary>
    private void CalmDown()
    {
        Host.Devices.Permissions.OpenSettings();
        Host.Devices.Walker.IsLost = false;
        Step(2);
    }

    /// <summary>Where something can be touched, if there is anything.</summary>
    private Vector2 ControlPlace()
    {
        List<Selectable> controls = FindControls();
        return controls.Count > 0 ? Touching.GetPlace(controls[m_Luck.Next(controls.Count)].GameObject) : Place();
    }

    private Vector2 Place() => Host.Screen.Size * new Vector2(m_Luck.NextSingle(), m_Luck.NextSingle());

    private void Note(string action)
    {
        m_Last.Enqueue(action);
        if (m_Last.Count > 40)
        {
            m_Last.Dequeue();
        }
    }
}
