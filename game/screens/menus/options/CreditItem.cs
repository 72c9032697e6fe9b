using App.Work;
using Engine;

namespace App.Sequence.OptionSetting;

/// <summary>One line of the credits.</summary>
public sealed class CreditItem : Component
{
    /// <summary>The tables count in units of half the size.</summary>
    private const int Scale = 2;

    [Authored] private Text m_Text = null!;

    public void Setup(CreditWork work)
    {
        m_Text.Content = work.text;
        if (work.fontSize > 0)
        {
            m_Text.Size = work.fontSize * Scale;
        }
    }
}
