using Engine;

namespace App.Sequence.Battle.Effects;

/// <summary>Leads the line on its object through colours, round and round.</summary>
public sealed class LineRendererColorChanger : Component
{
    /// <summary>Seconds from one colour to the next.</summary>
    [Authored] private float m_Interval = 1;
    [Authored] private Color[] m_Colors = [];

    private LineRenderer m_LineRenderer = null!;
    private float m_DeltaTime;
    private int m_Index;

    protected override void OnCreate() => m_LineRenderer = GetComponent<LineRenderer>()!;

    protected override void OnUpdate()
    {
        if (m_Colors.Length < 2 || m_Interval <= 0)
        {
            return;
        }

        for (m_DeltaTime += Time.Delta; m_DeltaTime >= m_Interval; m_DeltaTime -= m_Interval)
        {
            m_Index = (m_Index + 1) % m_Colors.Length;
        }

        m_LineRenderer.Color = Color.Lerp(m_Colors[m_Index], m_Colors[(m_Index + 1) % m_Colors.Length], m_DeltaTime / m_Interval);
    }
}
