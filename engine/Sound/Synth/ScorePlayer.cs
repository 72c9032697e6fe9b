/*
 * Mixes a score's notes block by block. Fill starts the notes that are due through Begin, adds
 * what sounds to the three outputs and moves Position on. Voices are borrowed from their layers
 * and go back through Keep, either when they fall silent or in Release.
 */
using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>Plays a score live, a block at a time. What repeats has no seam: nothing is cut, all notes ring on.</summary>
internal sealed class ScorePlayer(Score score)
{
    private const int MostVoices = 64;

    private readonly List<Sounding> m_Sounding = new(MostVoices);
    private ScoreNote[] m_Notes = score.First;
    private int m_Next;

    /// <summary>The next block to be played.</summary>
    public int Position { get; private set; }

    /// <summary>
    /// A score that loops is never over; another one is only when its last voice has rung out.
    /// </summary>
    public bool IsOver => m_Next >= m_Notes.Length && m_Sounding.Count == 0 && !score.Loops;

    /// <summary>Adds the next block; the room gets what it is to give back.</summary>
    public void Fill(Span<float> left, Span<float> right, Span<float> room)
    {
        // Comes first, so that a note is heard from the very block it is due in.
        Begin();
        Span<float> block = stackalloc float[Block.Size];
        // Backwards, because a finished voice is replaced by the last one, which has then already
        // been mixed.
        for (int i = m_Sounding.Count - 1; i >= 0; i--)
        {
            Sounding one = m_Sounding[i];
            bool goesOn = one.Voice.Fill(block);
            for (int k = 0; k < block.Length; k++)
            {
                left[k] += block[k] * one.Left;
                right[k] += block[k] * one.Right;
                room[k] += block[k] * one.Room;
            }

            if (!goesOn)
            {
                one.Layer.Keep(one.Voice);
                m_Sounding[i] = m_Sounding[^1];
                m_Sounding.RemoveAt(m_Sounding.Count - 1);
            }
        }

        // With a loop from 100 to 500, block 499 is followed by 100. Sounding voices are left
        // alone and ring across the jump.
        if (++Position == score.End && score.Loops)
        {
            Position = score.LoopStart;
            m_Notes = score.Again;
            m_Next = 0;
        }
    }

    /// <summary>
    /// For stopping early: hands back the voices still sounding. Clearing the list keeps them from
    /// being handed back twice.
    /// </summary>
    public void Release()
    {
        foreach (Sounding one in m_Sounding)
        {
            one.Layer.Keep(one.Voice);
        }

        m_Sounding.Clear();
    }

    private void Begin()
    {
        // Relies on the notes being sorted by time.
        while (m_Next < m_Notes.Length && m_Notes[m_Next].At <= Position)
        {
            ScoreNote note = m_Notes[m_Next++];
            foreach (Layer layer in note.Instrument.Layers)
            {
                // The limit counts layers, not notes. A layer that finds no room is dropped, not
                // delayed, as m_Next has already moved on.
                if (m_Sounding.Count < MostVoices)
                {
                    Voice voice = layer.Start(note.Key, note.Strength, note.Held);
                    m_Sounding.Add(new Sounding(voice, layer, note.Left * layer.Gain, note.Right * layer.Gain, note.Room * layer.Gain));
                }
            }
        }
    }

    private readonly record struct Sounding(Voice Voice, Layer Layer, float Left, float Right, float Room);
}
