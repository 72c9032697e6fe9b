using System;
using Engine;
using Fwk.Graphics;

namespace App.UI;

/// <summary>The caption under a rank boss that appears; unseen until it has its text.</summary>
public sealed class RankBossAppearanceMessageBox : Component
{
    [Authored] private GameObject m_Root = null!;
    [Authored] private Text m_Text = null!;

    public static void Create(Action<RankBossAppearanceMessageBox> onCreate) => Dialogs.Load("Prefabs/UI/RankBossAppearanceMessageBox", UIRoot.Foreground, onCreate);

    /// <param name="textId">What it says, with a place for the name.</param>
    /// <param name="monsterName">The boss's.</param>
    public void SetText(int textId, string monsterName)
    {
        string text = LocalizeManager.instance?.GetServerText(textId) ?? "";
        m_Text.Content = TextTag.Replace(m_Text, TextTag.ReplaceValue(text, monsterName));
        m_Root.SetActive(true);
    }

    /// <summary>Ends the whole box.</summary>
    public override void Destroy() => GameObject.Destroy();

    protected override void OnCreate() => m_Root.SetActive(false);
}
