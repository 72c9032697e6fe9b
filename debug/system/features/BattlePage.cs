/*
 * Puts a group of switches for the fight into the menu and writes their state to DebugSetting. The
 * damage switch and its slider both go through Force, each passing the half that the other last
 * set. The table over the fight is made on demand and afterwards only shown or hidden.
 * RemoveDebugMenu destroys it and resets the settings.
 */
using System;
using App.Sequence.Battle;
using Engine;
using Fwk.Core;
using Fwk.DebugSystem.DebugMenu;
using Fwk.Graphics;
using Fwk.Scene;

namespace App.General;

/// <summary>The menu's page while a fight is on. With it go all its settings.</summary>
internal sealed class BattlePage(GameObject viewPrefab) : IFeaturePage
{
    private const string Group = "バトル";
    private const float LargestDamage = 9999;

    private DebugView? m_View;
    private bool m_ForceDamageMode;
    private int m_ForceDamageValue = 999;

    public string screen => "Battle";

    public void AddDebugMenu(Manager menu)
    {
        menu.AddToggle(Group, "デバッグビュー", OnDebugViewChanged, false, initialCall: false);
        menu.AddToggle(Group, "入力ラインを消さない", static value => DebugSetting.displayInputLine = value, false, initialCall: false);
        menu.AddToggle(Group, "ダメージ固定モード", value => Force(value, m_ForceDamageValue), false, initialCall: false);
        menu.AddSlider(Group, "　ダメージ値", value => Force(m_ForceDamageMode, (int)MathF.Floor(value)), m_ForceDamageValue, 0, LargestDamage, true, initialCall: false);
    }

    public void RemoveDebugMenu(Manager menu)
    {
        menu.Remove(Group);
        m_View?.GameObject.Destroy();
        m_View = null;
        DebugSetting.displayInputLine = false;
        // Also resets the field from which the next AddDebugMenu takes the slider's starting
        // value.
        Force(false, 999);
    }

    private void Force(bool mode, int value)
    {
        (m_ForceDamageMode, m_ForceDamageValue) = (mode, value);
        // Null means no forced damage. With 250 on the slider and the mode off, null is written,
        // but 250 stays remembered for switching on.
        DebugSetting.forceDamageValue = mode ? value : null;
    }

    private void OnDebugViewChanged(bool value)
    {
        // Until the model is ready and free of errors no table is made; a later turn of the switch
        // tries again.
        if (m_View is null && SequenceManager.instance?.GameObject.GetComponentInChildren<Sequence.Battle.Model>() is { ready: true, error: false } model)
        {
            m_View = Utilities.Instantiate<DebugView>(viewPrefab, UIRoot.instance!.FindRoot(UIRoot.System)!.Transform)!;
            m_View.Setup(model);
        }

        m_View?.GameObject.SetActive(value);
    }
}
