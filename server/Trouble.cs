using System.Collections.Generic;
using System.Linq;
using Server.Rules;

namespace Server;

/// <summary>How a request can go wrong without an answer that makes sense.</summary>
public enum Breakdown
{
    /// <summary>The connection ends.</summary>
    NoAnswer,

    /// <summary>What was asked for is done, but nobody hears of it.</summary>
    LostAnswer,

    /// <summary>Nothing comes until the game gives up.</summary>
    Silence,

    /// <summary>Status 500 and a text that is no JSON.</summary>
    Crash,

    /// <summary>Status 200 and half a JSON text.</summary>
    BrokenText,
}

/// <summary>Everything that can go wrong, on purpose: tests and whoever tries out the game's dialogs switch it on.</summary>
public sealed class Trouble
{
    private readonly List<Fault> m_Faults = [];

    /// <summary>While there is a text, the game's servers answer nothing else.</summary>
    public string? Maintenance { get; set; }

    /// <summary>While there is a text, nobody may play.</summary>
    public string? Ban { get; set; }

    /// <summary>Until the player has agreed to it.</summary>
    public string? Warning { get; set; }

    /// <summary>Refuses the next requests whose path holds the given part.</summary>
    public void Refuse(string part, Code code, int times = 1, string text = "") => Add(new Fault(part, times, null, new Refusal(code, text)));

    /// <inheritdoc cref="Refuse"/>
    public void Break(string part, Breakdown breakdown, int times = 1) => Add(new Fault(part, times, breakdown, null));

    public void Clear()
    {
        lock (m_Faults)
        {
            m_Faults.Clear();
        }

        (Maintenance, Ban, Warning) = (null, null, null);
    }

    internal (Breakdown? Breakdown, Refusal? Refusal) Next(string path)
    {
        lock (m_Faults)
        {
            if (m_Faults.FirstOrDefault(fault => path.Contains(fault.Part)) is not { } fault)
            {
                return default;
            }

            if (--fault.Times == 0)
            {
                m_Faults.Remove(fault);
            }

            return (fault.Breakdown, fault.Refusal);
        }
    }

    private void Add(Fault fault)
    {
        lock (m_Faults)
        {
            m_Faults.Add(fault);
        }
    }

    private sealed class Fault(string part, int times, Breakdown? breakdown, Refusal? refusal)
    {
        public string Part { get; } = part;

        public int Times { get; set; } = times;

        public Breakdown? Breakdown { get; } = breakdown;

        public Refusal? Refusal { get; } = refusal;
    }
}
