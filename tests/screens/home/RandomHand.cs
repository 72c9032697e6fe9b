using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using App.General;
using Engine;

namespace Tests;

/// <summary>Touches anything at any time, and walks, waits and turns the window as well.</summary>
/// <param name="host">What runs the game.</param>
/// <param name="seed">Finds a failure again.</param>
/// <param name="step">Plays on for so many frames.</param>
internal sealed class RandomHand(EngineHost host, int seed, Action<int> step)
{
    private static readonly Key[] s_Keys =
        [Key.Escape, Key.Enter, Key.Left, Key.Right, Key.Up, Key.Down, Key.Q, Key.E, Key.R, Key.F, Key.Z, Key.C, Key.F6, Key.F7, Key.Control, Key.Shift, Key.Tab];

    private readonly Random m_Luck = new(seed);
    private readonly Queue<string> m_Last = [];

    /// <summary>What it did last, for whoever reads of a failure.</summary>
    public string Trail => string.Join("; ", m_Last);

    public void Act()
    {
        Vector2 place = m_Luck.Next(2) == 0 ? Place() : ControlPlace();
        switch (m_Luck.Next(20))
        {
            case < 9:
                Note($"tap {place}");
                host.Input.Press(0, place);
                step(m_Luck.Next(1, 4));
                host.Input.Release(0, place);
                break;
            case 9:
                Note($"long {place}");
                host.Input.Press(0, place);
                step(45);
                host.Input.Release(0, place);
                break;
            case < 13:
                Vector2 to = m_Luck.Next(2) == 0 ? Place() : ControlPlace();
                Note($"drag {place} {to}");
                host.Input.Press(0, place);
                for (int i = 0; i < 6; i++)
                {
                    host.Input.Move(0, Vector2.Lerp(place, to, i / 5f));
                    step(1);
                }

                host.Input.Release(0, to);
                break;
            case 13:
                Note($"wheel {place}");
                host.Input.Wheel(place, m_Luck.Next(-3, 4));
                break;
            case < 16:
                Key key = s_Keys[m_Luck.Next(s_Keys.Length)];
                Note($"key {key}");
                host.Input.KeyDown(key);
                step(m_Luck.Next(1, 20));
                host.Input.KeyUp(key);
                break;
            case < 18:
                Note("walk");
                host.Devices.Walker.GoTo(GameStart.Home.Moved(new Vector2(m_Luck.Next(-300, 300), m_Luck.Next(-300, 300))));
                break;
            case 18 when m_Luck.Next(2) == 0:
                Note("pause");
                host.Input.CancelAll();
                host.SetPaused(true);
                step(m_Luck.Next(1, 40));
                host.SetPaused(false);
                break;
            default:
                Note("size");
                host.Screen.Resize(new Vector2(9, 16) * m_Luck.Next(20, 80));
                break;
        }

        // Mostly in a hurry, sometimes with a look at what comes.
        step(m_Luck.Next(1, m_Luck.Next(4) == 0 ? 45 : 8));
    }

    /// <summary>Grants everything, and has the signal back.</summary>
    public void CalmDown()
    {
        host.Devices.Permissions.OpenSettings();
        host.Devices.Walker.IsLost = false;
        step(2);
    }

    /// <summary>Where something can be touched, if there is anything: a button, or a thing that can be dragged away.</summary>
    private Vector2 ControlPlace()
    {
        GameObject[] targets =
            [.. LongPlayTest.FindControls().Select(static control => control.GameObject), .. LongPlayTest.FindThings().Select(static thing => thing.GameObject)];
        return targets.Length > 0 ? Touching.GetPlace(targets[m_Luck.Next(targets.Length)]) : Place();
    }

    private Vector2 Place() => host.Screen.Size * new Vector2(m_Luck.NextSingle(), m_Luck.NextSingle());

    private void Note(string action)
    {
        m_Last.Enqueue(action);
        if (m_Last.Count > 40)
        {
            m_Last.Dequeue();
        }
    }
}
