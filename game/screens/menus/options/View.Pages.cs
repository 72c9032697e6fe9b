/*
 * Answers the buttons on the panels. Help, enquiry and the legal pages go through
 * ShowNoticeWindow, which locks the view until the page calls back, while the notice and paint
 * pages are opened by the model. The credits and the option help have windows of their own.
 * Copying the user id, backing up and the full download are only announced as events, for a
 * subscriber to carry out.
 */
using System;
using App.Network;
using App.UI;
using Fwk.Core;

namespace App.Sequence.OptionSetting;

/// <content>The buttons on the panels, most of which open a page.</content>
public sealed partial class View
{
    public event Action? onClickCopyUserID;

    public event Action? onClickBackUp;

    public event Action? onClickFullDownload;

    public void OnClickHelp() => ShowNoticeWindow("OPTION_OPERATION_HELP", NetworkConfig.GetHelpEndpoint());

    public void OnClickEnquiry() => ShowNoticeWindow("OPTION_OPERATION_INQUIRY", NetworkConfig.GetContactEndpoint());

    public void OnClickTermsOfService() => ShowNoticeWindow("OPTION_AGREEMENT_TOS", NetworkConfig.GetTermEndpoint());

    public void OnClickPrivacyPolicy() => ShowNoticeWindow("OPTION_AGREEMENT_PRIVACY_POLICY", NetworkConfig.GetPrivacyPolicyEndpoint());

    public void OnClickSpecifiedCommercialTransaction() => ShowNoticeWindow("OPTION_AGREEMENT_TOKUSHO", NetworkConfig.GetLawEndpoint());

    public void OnClickPaymentServicesAct() => ShowNoticeWindow("OPTION_AGREEMENT_SHIKIN", NetworkConfig.GetSettlementEndpoint());

    public void OnClickNotice() => m_Model.OpenNoticeWeb();

    public void OnClickPaintWeb() => m_Model.OpenPainWeb();

    public void OnClickOptionHelp() => HelpWindow.Show(HelpWindow.HelpType.OptionSetting, null, null);

    public void OnClickCredit() => CreditWindow.Show(null);

    public void OnClickCopyUserID() => onClickCopyUserID.Call();

    public void OnClickBackUp() => onClickBackUp.Call();

    public void OnClickFullDownload() => onClickFullDownload.Call();

    /// <summary>No second page opens beside the first.</summary>
    private void ShowNoticeWindow(string titleId, string url)
    {
        // Locked before the window is asked for, so that no tap on this view can slip in ahead of
        // it; the callback handed to the window unlocks the view again.
        blocksRaycastsView = false;
        NoticeWindow.Show(titleId, url, () => blocksRaycastsView = true, null);
    }
}
