/*
 * Asks the buyer about one pack of walk stones and hands the outcome to the caller as a Payment.
 * Show by product id first fetches the packs for the user's age, then goes on to Show by pack,
 * which loads the dialog and lets Setup fill and open it. The four click handlers and the back key
 * all end in Leave, which passes the payment to the answer that Setup stored.
 */
using System;
using System.Globalization;
using System.Linq;
using App.Network.Entity.WalkStoneShop;
using App.Network.Service.My;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics;
using Fwk.Scene;

namespace App.UI;

/// <summary>The till of the pretend store: what is bought, what it would cost, and that nobody pays.</summary>
public sealed class StoreTill : Dialog
{
    [Authored] private GameObject[] m_Buttons = [];
    [Authored] private GameObject m_MishapRow = null!;
    [Authored] private Image m_ImageIcon = null!;
    [Authored] private PackIconSetting m_PackIconSetting = null!;
    [Authored] private Text m_TextName = null!;
    [Authored] private Text m_TextCount = null!;
    [Authored] private Text m_TextPrice = null!;

    private Action<Payment>? m_Answer;

    /// <param name="productId">The store's name for a pack of walk stones.</param>
    /// <param name="answer">Hears how the buyer leaves.</param>
    public static void Show(string productId, Action<Payment> answer) => new MyWalkStonesShop().Get(UserData.instance.age, packs =>
    {
        if (packs.FirstOrDefault(pack => pack.productId == productId) is { } pack)
        {
            Show(pack, answer);
        }
        else
        {
            // An unknown product is refused at once, without a dialog being loaded.
            answer(new Payment(PaymentOutcome.Refused, Texts.Get("ERROR_NO_PRODUCT_DATA")));
        }
    });

    public static void Show(Product pack, Action<Payment> answer) => Dialogs.Load<StoreTill>(
        $"Prefabs/UI/{nameof(StoreTill)}",
        UIRoot.System,
        till => till.Setup(pack, answer),
        () => answer(new Payment(PaymentOutcome.Cancelled)));

    public void OnClickBuy() => Leave(new Payment(PaymentOutcome.Paid));

    public void OnClickCancel() => Leave(new Payment(PaymentOutcome.Cancelled));

    public void OnClickRefuse() => Leave(new Payment(PaymentOutcome.Refused, Texts.Get("STORE_TILL_REFUSED")));

    public void OnClickLater() => Leave(new Payment(PaymentOutcome.PaidLater));

    /// <summary>
    /// The buttons are there only while the dialog is active, so a tap can't choose an outcome
    /// before or after.
    /// </summary>
    protected override void Activate() => SetButtonsActive(true);

    protected override void Deactivate() => SetButtonsActive(false);

    private void Setup(Product pack, Action<Payment> answer)
    {
        // Stored before the back key entry and Open, since both can lead to Leave, which reads it.
        m_Answer = answer;
        // The count comes as text. What doesn't parse as a whole number counts as 0 for the
        // picture alone; the label below shows the text as it came. With packs beginning at 1, 50
        // and 300 stones, 120 picks the second picture.
        m_ImageIcon.Sprite = m_PackIconSetting.GetSprite(int.TryParse(pack.walkStoneNum, CultureInfo.InvariantCulture, out int count) ? count : 0);
        m_TextName.Content = TextTag.Replace(m_TextName, pack.nameText);
        m_TextCount.Content = Texts.Get("SYSTEM_ICON_SIGN_TIMES") + pack.walkStoneNum;
        m_TextPrice.Content = Texts.Get("STORE_TILL_PRICE", pack.purchasePrice);

        m_MishapRow.SetActive(EngineHost.Current.Devices.HasMishaps);

        // The shop behind keeps the back key locked until it has its answer.
        BackKey.instance?.Push(GameObject, true, null, _ => OnClickCancel());
        SoundSetting.PlaySound(SoundSetting.Type.Popup);
        Open();
    }

    private void Leave(Payment payment) => TryAction(() => m_Answer.Call(payment));

    private void SetButtonsActive(bool value)
    {
        foreach (GameObject buttons in m_Buttons)
        {
            buttons.SetActive(value);
        }
    }
}
