using System;
using Engine;

namespace App.UI;

/// <summary>Celebrates that all of a neighborhood is open.</summary>
public sealed class BlockBonusProduction : Production
{
    /// <summary>Until the paper has come down.</summary>
    private const float TimeOfEffect = 2;

    [Authored] private ParticleSystem m_EffectParticleSystem = null!;

    /// <summary>Where in the animation the neighborhood's name stands.</summary>
    [Authored] private string m_BlockNameTextPath = "AreaNameBase/Text";

    private Text m_BlockNameText = null!;

    protected override float extraTime => m_EffectParticleSystem.Duration + TimeOfEffect;

    public static void Show(string blockName, Action? onFinish) => Load<BlockBonusProduction>(nameof(BlockBonusProduction), production =>
    {
        production.m_BlockNameText.Content = TextTag.Replace(production.m_BlockNameText, blockName);
        production.Setup(onFinish, "ME_RANK_UP", "SE_OPEN_AREA_COMPLETED");
    });

    protected override void OnCreate()
    {
        base.OnCreate();
        m_BlockNameText = animationObject.Transform.Find(m_BlockNameTextPath)!.GetComponent<Text>()!;
    }
}
