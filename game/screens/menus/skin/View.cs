/*
 * Shows the two steps of the skin choice and passes clicks and drags on to whoever has set its
 * callbacks. Setup must come before either list is filled, since both take their skins from the
 * model. The two list methods switch between the steps: each tears down the other list, fills its
 * own and lets ShowStep adjust the texts and marks.
 */
using System;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;

namespace App.Sequence.SkinSelection;

/// <summary>Two steps, each with a list below the character.</summary>
public sealed class View : ScreenView, IDragHandler
{
    [Authored] private StepMark m_IconSetting0 = null!;
    [Authored] private StepMark m_IconSetting1 = null!;
    [Authored] private Image m_ImageLine = null!;
    [Authored] private Color m_ActiveColor;
    [Authored] private Color m_InactiveColor;
    [Authored] private SkinMakers m_InformationSetting = null!;
    [Authored] private Localize m_LocalizeDescription = null!;
    [Authored] private Localize m_LocalizeDecide = null!;
    [Authored] private SkinScrollList m_ScrollListBody = null!;
    [Authored] private SkinScrollList m_ScrollListColor = null!;

    private Model m_Model = null!;

    public Action? onClickDecide { private get; set; }

    public Action<PointerEventData>? onDragView { private get; set; }

    public SkinScrollList scrollListBody => m_ScrollListBody;

    public SkinScrollList scrollListColor => m_ScrollListColor;

    public void Setup(Model model)
    {
        m_Model = model;
        SetInformation(model.selected);
    }

    public void SetupBodySkinList()
    {
        m_ScrollListColor.Teardown();
        m_ScrollListBody.Setup(m_Model.GetBodySkinWorkList());
        ShowStep(0, "PLAYER_SKIN_SELECT_CHARA", "PLAYER_SKIN_BUTTON_COLOR");
    }

    public void SetupColorSkinList()
    {
        m_ScrollListBody.Teardown();
        // Fetched anew at each visit, because the colours depend on the body that is selected at
        // that moment.
        m_ScrollListColor.Setup(m_Model.GetColorSkinWorkList());
        ShowStep(1, "PLAYER_SKIN_SELECT_COLOR", "PLAYER_SKIN_BUTTON_DECIDE");
    }

    /// <summary>Who has made the skin and its music; without both of them nothing shows.</summary>
    public void SetInformation(SkinWork skin) => m_InformationSetting.Set(skin);

    public void OnClickDecide() => onClickDecide.Call();

    public void OnDrag(PointerEventData data)
    {
        // Other buttons are ignored, so only a drag with the left one reaches the callback.
        if (data.Button == PointerButton.Left)
        {
            onDragView.Call(data);
        }
    }

    protected override void OnCreate()
    {
        m_InformationSetting.Initialize(this);
        // Both lists start torn down; the first step then fills only its own.
        m_ScrollListBody.Teardown();
        m_ScrollListColor.Teardown();
    }

    /// <summary>
    /// The step is counted from 0, and its texts are given as ids for Localize. The decide text
    /// names what the button leads to, so step 0 already speaks of the colour.
    /// </summary>
    private void ShowStep(int current, string descriptionId, string decideId)
    {
        m_LocalizeDescription.id = descriptionId;
        m_LocalizeDecide.id = decideId;
        // Each mark gets its own number beside the current one and can tell from the two how to
        // look.
        m_IconSetting0.Show(0, current, m_ActiveColor, m_InactiveColor);
        m_IconSetting1.Show(1, current, m_ActiveColor, m_InactiveColor);
        // The line joins the active colour only once the first step is passed: inactive at 0,
        // active at 1.
        m_ImageLine.Color = current > 0 ? m_ActiveColor : m_InactiveColor;
    }
}
