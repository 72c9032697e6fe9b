using System;
using System.Collections.Generic;
using System.Threading;

namespace Engine;

/// <summary>Brings answers of loads, requests and devices to the main loop, always on a later frame than the one they came in.</summary>
internal sealed class AnswerQueue
{
    private readonly Lock m_Lock = new();
    private readonly Queue<(int Frame, Action Answer)> m_Answers = new();

    /// <summary>May be called from any thread.</summary>
    public void Post(int frame, Action answer)
    {
        lock (m_Lock)
        {
            m_Answers.Enqueue((frame, answer));
        }
    }

    public void Run(int frame)
    {
        while (Take(frame) is { } answer)
        {
            Guard.Call(answer);
        }
    }

    private Action? Take(int frame)
    {
        lock (m_Lock)
        {
            return m_Answers.TryPeek(out (int Frame, Action Answer) next) && next.Frame < frame ? m_Answers.Dequeue().Answer : null;
        }
    }
}
