using System;
using Engine;
using Fwk.Core;

namespace App.Sequence.Battle;

/// <summary>Plays one side's actions and tells of each one's end. An action that its script lacks is over after a moment: no fight waits for it.</summary>
internal sealed class ScriptPlayer(ActionData.Player player)
{
    /// <summary>Seconds that an unknown action takes.</summary>
    private const float Moment = 1;

    private Action? m_OnFinish;
    private float m_RemainTime;
    private int m_FirstFrame;

    /// <summary>The one that was begun last.</summary>
    public string actionName { get; private set; } = "";

    /// <summary>It stands still, but not before it has begun: until then there is no place where a stroke could meet it.</summary>
    public bool pause
    {
        private get;
        set
        {
            field = value;
            StandStill();
        }
    }

    public void Play(string name, Action onFinish)
    {
        actionName = name;
        player.onFinish = m_OnFinish = onFinish;
        player.Play(name);
        m_RemainTime = player.Enabled ? 0 : Moment;
        m_FirstFrame = Time.Frame + 1;
    }

    /// <summary>Once a frame.</summary>
    public void Update()
    {
        StandStill();
        if (m_RemainTime > 0 && !player.pause && (m_RemainTime -= Time.Delta) <= 0)
        {
            m_OnFinish.Call();
        }
    }

    private void StandStill() => player.pause = pause && Time.Frame > m_FirstFrame;
}
