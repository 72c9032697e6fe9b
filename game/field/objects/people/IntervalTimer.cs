using Engine;

namespace App.Field.Objects;

/// <summary>Tells when it is time for a small thing that people do now and then.</summary>
/// <param name="min">The shortest time between two, in seconds.</param>
/// <param name="max">The longest.</param>
internal sealed class IntervalTimer(float min, float max)
{
    private float m_ElapsedTime;
    private float m_IntervalTime = EngineHost.Current.Random.Range(min, max);

    public void Restart()
    {
        m_ElapsedTime = 0;
        m_IntervalTime = EngineHost.Current.Random.Range(min, max);
    }

    /// <returns>Whether it is time.</returns>
    public bool Update(float deltaTime)
    {
        m_ElapsedTime += deltaTime;
        if (m_ElapsedTime < m_IntervalTime)
        {
            return false;
        }

        Restart();
        return true;
    }
}
