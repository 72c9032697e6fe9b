using Engine;

namespace App.UI;

/// <summary>Fades a graphic to one of its colours, such as by a toggle's change.</summary>
public sealed class GraphicColorSetter : Component
{
    [Authored] private Graphic? m_Graphic;
    [Authored] private Color[] m_ColorArray = [];
    [Authored] private float m_Duration;

    public void Toggle(bool value) => SetColor(value ? 1 : 0);

    public void SetColor(int index)
    {
        if (index >= 0 && index < m_ColorArray.Length)
        {
            m_Graphic?.CrossFadeColor(m_ColorArray[index], m_Duration);
        }
    }

    protected override void OnCreate() => m_Graphic ??= GetComponent<Graphic>();
}
