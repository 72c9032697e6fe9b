namespace Engine;

/// <summary>A piece of music, or the first sound of a file, loaded by its path: it belongs to no sheet.</summary>
public sealed class AudioClip
{
    private readonly Score m_Score;

    internal AudioClip(Score score)
    {
        m_Score = score;
    }

    /// <summary>Whether it is played over and over is up to whoever plays it.</summary>
    internal Score GetScore(bool loops) => loops == m_Score.Loops ? m_Score : m_Score with { Again = loops ? m_Score.First : [], LoopStart = 0 };
}
