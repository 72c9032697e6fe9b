using System;
using System.Collections;
using App.UI;
using Engine;
using Fwk.Core;
using Fwk.Graphics;
using Fwk.Graphics.UI;
using Fwk.Graphics.UI.Animation;
using Fwk.Scene;

namespace App.Sequence.ReceiveBlockBonus;

/// <summary>A list of bonuses, the latest first.</summary>
public sealed class View : Component
{
    [Authored] private TweenAnimation[] m_FadeTweens = [];
    [Authored] private WrapContent m_WrapContent = null!;

    private Model? m_Model;
    private BonusTweens m_Tweens = null!;

    public Action? onClickOK { private get; set; }

    /// <summary>The dialog has gone.</summary>
    public Action? onFinishLongestTween
    {
        set => m_Tweens.onClosed = value;
    }

    public static IEnumerator Create(Action<View> onCreate) => ViewLoader.Create("Prefabs/Sequence/ReceiveBlockBonus/View", UIRoot.Main, onCreate);

    public void Setup(Model model)
    {
        m_Model = model;
        m_WrapContent.Resize(model.blockBonusHistoryWorkList.Count);
        m_WrapContent.Enabled = true;
    }

    public void Open()
    {
        SoundSetting.PlaySound(SoundSetting.Type.Open);
        m_Tweens.Begin(true);
    }

    public void Close()
    {
        SoundSetting.PlaySound(SoundSetting.Type.Close);
        m_Tweens.Begin(false);
    }

    public void OnClickOK() => onClickOK.Call();

    protected override void OnCreate()
    {
        m_WrapContent.Enabled = false;
        m_WrapContent.onInitializeItem.AddListener(OnInitializecrollItem);
        m_Tweens = new BonusTweens(m_FadeTweens);
    }

    private void OnInitializecrollItem(RectTransform item, int wrapIndex, int realIndex)
    {
        if (m_Model is not null && realIndex >= 0 && realIndex < m_Model.blockBonusHistoryWorkList.Count)
        {
            item.GameObject.GetComponent<BlockBonusListItem>()?.Setup(m_Model.blockBonusHistoryWorkList[realIndex]);
        }
    }
}
