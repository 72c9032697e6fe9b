/*
 * Writes the level or rank that unlocks a function each time the object is enabled, so the text is
 * refreshed only then. Any other condition, or no GameFunction instance, leaves it empty.
 */
using App.UI;
using App.Work;
using Engine;

namespace App.Sequence.Home;

/// <summary>Stands where a menu's button will be, and tells when it comes.</summary>
public sealed class LockedButton : Component
{
    [Authored] private GameFunction.Type m_Type;
    [Authored] private Text m_TextCondition = null!;

    protected override void OnEnable() => m_TextCondition.Content = GameFunction.instance?.FindWay(m_Type) switch
    {
        { condition: GameFunction.Condition.PlayerLevel } way => Texts.Get("HOME_LOCKED_LEVEL", way.value),
        { condition: GameFunction.Condition.PlayerRank } way => Texts.Get("HOME_LOCKED_RANK", way.value),
        _ => "",
    };
}
