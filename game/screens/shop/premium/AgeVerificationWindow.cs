using System;
using App.Sound;
using App.UI;
using Fwk.Core;

namespace App.Sequence.PurchaseShop;

/// <summary>Asks how old the buyer is, each time before walk stones are sold for money.</summary>
public sealed class AgeVerificationWindow : KeptWindow
{
    // The oldest age of each answer.
    private const int AGE_A = 15;
    private const int AGE_B = 19;
    private const int AGE_C = 20;

    private Action<int>? m_OnDecide;
    private Action? m_OnCancel;

    public void Show(Action<int> onDecide, Action onCancel)
    {
        (m_OnDecide, m_OnCancel) = (onDecide, onCancel);
        SoundManager.instance.Play("SE_POPUP_MESSAGE");
        Open(OnClickClose);
    }

    public void OnClickA() => Decide(AGE_A);

    public void OnClickB() => Decide(AGE_B);

    public void OnClickC() => Decide(AGE_C);

    public void OnClickClose() => Decide(m_OnCancel);

    private void Decide(int age) => Decide(() => m_OnDecide.Call(age));
}
