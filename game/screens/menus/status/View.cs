/*
 * Shows the player's figures and passes what he does on to whoever has set the callbacks. Setup
 * must run first: it fills the name field and hands the work objects to the nested panels. Clicks,
 * drags and the edited name go out through the Action properties, and the view itself neither
 * stores nor checks a result. OnUpdate follows the focus of the name field, and Slide moves the
 * anchored parts in and out.
 */
using System;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI.Animation;

namespace App.Sequence.PlayerStatus;

/// <summary>What there is to know of the player, around his character. All of it but the way back can slide away.</summary>
public sealed partial class View : ScreenView, IDragHandler, IPointerClickHandler
{
    [Authored] private TweenAnimation[] m_TweenAnchorArray = [];
    [Authored] private InputField m_InputFieldName = null!;

    /// <summary>Show while the name is being typed.</summary>
    [Authored] private GameObject[] m_EditingArray = [];
    [Authored] private OpenBonusStatus m_OpenBonusStatus = null!;
    [Authored] private PlayerStatus m_PlayerStatus = null!;
    [Authored] private Records m_Records = null!;
    [Authored] private Status m_Status = null!;

    private WindowTweens m_Tweens = null!;
    /// <summary>
    /// The focus state that m_EditingArray was last set to. It starts as false, so those parts keep
    /// their authored state until the field is first focused.
    /// </summary>
    private bool m_IsEditing;

    public Action? onClickBgm { private get; set; }

    public Action? onClickPreview { private get; set; }

    public Action? onClickSkin { private get; set; }

    public Action<PointerEventData>? onDragView { private get; set; }

    public Action? onPointerClickTouchArea { private get; set; }

    /// <summary>Takes the name, and whether the player has cancelled.</summary>
    public Action<string, bool>? onEndEditName { private get; set; }

    public void Setup(Model model)
    {
        PlayerWork player = model.playerWork;
        // The field borrows the input rule of player creation, so a change to that rule acts here,
        // too.
        m_InputFieldName.Validate = PlayerCreation.Model.ValidateInput;
        SetName(player.name);
        // GameWork must exist by now; the panels read it without a null check.
        GameWork work = GameWork.instance!;
        m_OpenBonusStatus.Setup(work);
        m_PlayerStatus.Setup(player);
        m_Status.Setup(work);
        m_Records.Setup(work);
    }

    public void SetName(string name) => m_InputFieldName.Value = name;

    public void OpenStatus() => Slide(false, SoundSetting.Type.Open);

    public void CloseStatus() => Slide(true, SoundSetting.Type.Close);

    public void OnClickBgm() => onClickBgm.Call();

    public void OnClickPreview() => onClickPreview.Call();

    public void OnClickSkin() => onClickSkin.Call();

    public void OnClickHelp() => HelpWindow.Show(HelpWindow.HelpType.PlayerStatus, null, null);

    /// <summary>
    /// The name is passed on even after a cancel, so the listener must look at the flag before it
    /// keeps the name. It can put another one back with SetName.
    /// </summary>
    public void OnEndEditName(string name) => onEndEditName?.Invoke(name, m_InputFieldName.WasCanceled);

    public void OnDrag(PointerEventData data)
    {
        if (data.Button == PointerButton.Left)
        {
            onDragView.Call(data);
        }
    }

    public void OnPointerClick(PointerEventData data)
    {
        // Letting go after a drag isn't taken for a touch of the area.
        if (data.Button == PointerButton.Left && !data.IsDragging)
        {
            onPointerClickTouchArea.Call();
        }
    }

    protected override void OnCreate() => m_Tweens = new WindowTweens(this, null, m_TweenAnchorArray);

    protected override void OnUpdate()
    {
        // Focus is polled each frame, but the parts are switched only in the frame in which it
        // changes.
        if (m_InputFieldName.IsFocused != m_IsEditing)
        {
            m_IsEditing = !m_IsEditing;
            Array.ForEach(m_EditingArray, part => part.SetActive(m_IsEditing));
        }
    }

    /// <summary>The back key waits until nothing moves.</summary>
    private void Slide(bool isAway, SoundSetting.Type sound)
    {
        SoundSetting.PlaySound(sound);
        m_Tweens.Begin(isAway);
        m_Tweens.CallAtEnd(static () => { });
    }
}
