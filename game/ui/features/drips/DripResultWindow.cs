using System;
using App.General;
using App.Sound;
using App.Work;
using Engine;
using Fwk.Core;

namespace App.UI;

/// <summary>What a drip has brought, with a fanfare as grand as it was unlikely, and a button for one more.</summary>
public sealed class DripResultWindow : Dialog
{
    [Authored] private RawImage m_RawImageIcon = null!;
    [Authored] private Image m_ImageIcon = null!;
    [Authored] private Text m_TextName = null!;
    [Authored] private Text m_TextMessage = null!;
    [Authored] private Text m_TextDescription = null!;
    [Authored] private GameObject m_RootParameter = null!;
    [Authored] private Text m_TextParameter = null!;
    [Authored] private Image m_ImageSlot = null!;
    [Authored] private AttributeIconList m_AttributeIconList = null!;

    /// <summary>The more of them, the less likely it was.</summary>
    [Authored] private GameObject[] m_StarArray = [];
    [Authored] private GameObject m_OneMoreDripButtonRoot = null!;
    [Authored] private GameObject m_ButtonOK = null!;

    /// <summary>Flies around the picture.</summary>
    [Authored] private GameObject m_ItemEffectPrefab = null!;

    private bool m_CanDripAgain;
    private Action? m_OnClickOK;
    private Action? m_OneMoreDripClick;

    /// <summary>The machine behind it has no back key.</summary>
    protected override bool holdsBackKey => false;

    /// <summary>The player has enough for another one.</summary>
    public static bool HasCount(DripWork? dripWork) => GetDripCount(dripWork) > 0;

    /// <summary>So many more would go; none where nothing is asked for one.</summary>
    public static int GetDripCount(DripWork? dripWork) => dripWork is { requiredEnergy1: > 0 } ? dripWork.count / dripWork.requiredEnergy1 : 0;

    /// <param name="resultWork">What came out.</param>
    /// <param name="itemRarity">The rank of its chance: 0 is the rarest.</param>
    /// <param name="baseDripWork">What went in.</param>
    /// <param name="isActive">Whether the screen would let that be done again, such as for gold.</param>
    /// <param name="message">What has become of it.</param>
    /// <param name="onClickOK">Runs at either button.</param>
    /// <param name="onOneMoreDrip">Runs when the player wants another one.</param>
    public void Setup(DripResultWork resultWork, int itemRarity, DripWork? baseDripWork, bool isActive, string message, Action? onClickOK, Action? onOneMoreDrip)
    {
        m_CanDripAgain = isActive && HasCount(baseDripWork);
        m_OnClickOK = onClickOK;
        m_OneMoreDripClick = onOneMoreDrip;
        m_TextMessage.Content = TextTag.Replace(m_TextMessage, message);
        if (resultWork.itemWork is { } item)
        {
            ShowItem(item);
        }

        for (int i = 0; i < m_StarArray.Length; i++)
        {
            m_StarArray[i].SetActive(i < m_StarArray.Length - itemRarity);
        }

        SoundManager.instance.Play("SE_POPUP_MESSAGE");
        if (itemRarity is >= 0 and < 5)
        {
            StartRoutine(this.CallAfterWaitForSeconds(0.3f, static rank => SoundManager.instance.Play($"SE_DRIP_RESULT_{rank + 1}"), itemRarity));
        }

        Open();
    }

    public void OnClickOK() => TryAction(m_OnClickOK);

    public void OnOneMoreDripButton() => TryAction(() =>
    {
        Guard.Call(() => m_OnClickOK.Call(), this);
        m_OneMoreDripClick.Call();
    });

    protected override void Activate()
    {
        m_ButtonOK.SetActive(true);
        m_OneMoreDripButtonRoot.SetActive(m_CanDripAgain);
    }

    protected override void Deactivate()
    {
        m_ButtonOK.SetActive(false);
        m_OneMoreDripButtonRoot.SetActive(false);
    }

    private void ShowItem(ItemWork item)
    {
        m_TextName.Content = TextTag.Replace(m_TextName, item.count > 1 ? $"{item.name} {ItemUtilities.GetCountText(item.count)}" : item.name);
        m_TextDescription.Content = TextTag.Replace(m_TextDescription, item.description);
        m_RootParameter.SetActive(item.parameter.Length > 0);
        m_TextParameter.Content = TextTag.Replace(m_TextParameter, item.parameter);
        m_AttributeIconList.Setup(ItemUtilities.IsMainEquipment(item.kind1) ? item : null);
        ItemUtilities.SetOrbSlots(m_ImageSlot, item.orbSlot);
        Owns(new LoadedPicture(m_RawImageIcon, TextureLoader.TextureKind.IconItems)).Show(item.textureName, m_ImageIcon);
        GameObject.Instantiate(m_ItemEffectPrefab, m_RawImageIcon.Transform).SetLayer(GameObject.Layer, withChildren: true);
    }
}
