using System;
using System.Linq;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;

namespace App.Sequence.PlayerCreation;

/// <summary>Shows one step at a time: bodies, colours, the name, and the question whether it is right. Behind it stands who was chosen.</summary>
public sealed partial class View : ScreenView, IDragHandler
{
    [Authored] private GameObject m_BackButton = null!;
    [Authored] private GameObject m_DecideButton = null!;
    [Authored] private GameObject m_Selector = null!;
    [Authored] private GameObject m_NameGuide = null!;
    [Authored] private ConsentSetting m_ConsentSetting = null!;
    [Authored] private StepMark m_IconSetting0 = null!;
    [Authored] private StepMark m_IconSetting1 = null!;
    [Authored] private StepMark m_IconSetting2 = null!;
    [Authored] private Image m_ImageLine0 = null!;
    [Authored] private Image m_ImageLine1 = null!;
    [Authored] private Color m_ActiveColor;
    [Authored] private Color m_InactiveColor;
    [Authored] private SkinMakers m_InformationSetting = null!;
    [Authored] private InputField m_InputFieldName = null!;
    [Authored] private Localize m_LocalizeDescription = null!;
    [Authored] private Localize m_LocalizeDecide = null!;
    [Authored] private SkinScrollList m_ScrollListBody = null!;
    [Authored] private SkinScrollList m_ScrollListColor = null!;

    private Model m_Model = null!;
    private bool m_InputFieldNameIsFocused;

    public Action? onClickDecide { get; set; }

    public Action? onClickNo { get; set; }

    public Action? onClickYes { get; set; }

    public Action<PointerEventData>? onDragView { get; set; }

    /// <summary>Gets the name, and whether the player has cancelled.</summary>
    public Action<string, bool>? onEndEditName { get; set; }

    public SkinScrollList scrollListBody => m_ScrollListBody;

    public SkinScrollList scrollListColor => m_ScrollListColor;

    public void Setup(Model model)
    {
        m_Model = model;
        m_InputFieldName.Validate = Model.ValidateInput;
    }

    public void OnClickDecide() => onClickDecide.Call();

    public void OnClickNo() => onClickNo.Call();

    public void OnClickYes() => onClickYes.Call();

    public void OnEndEditName(string name)
    {
        if (!IsBackPressed())
        {
            onEndEditName?.Invoke(name, m_InputFieldName.WasCanceled);
        }
    }

    public void OnDrag(PointerEventData data)
    {
        if (data.Button == PointerButton.Left)
        {
            onDragView?.Invoke(data);
        }
    }

    public void SetName(string name) => m_InputFieldName.Value = name;

    /// <summary>Who has made the skin and its music; without both of them nothing shows.</summary>
    public void SetInformation(SkinWork skin) => m_InformationSetting.Set(skin);

    public static void OnInvalidName(Action onClose)
    {
        LocalizeManager texts = LocalizeManager.instance!;
        MessageBox.Show(texts.GetClientText("ERROR_1021"), texts.GetClientText("SYSTEM_DIALOG_INFORMATION"), onClose);
    }

    /// <summary>A press of that button takes the focus from the name, and means neither yes nor no to it.</summary>
    private bool IsBackPressed() => m_BackButton.GetComponent<Selectable>() is { State: SelectionState.Highlighted }
        && EngineHost.Current.Input.Fingers.Any(static finger => finger.Phase == FingerPhase.Started);

    protected override void OnCreate()
    {
        m_ConsentSetting.Initialize(this);
        m_InformationSetting.Initialize(this);
        ShowParts(Parts.None);
        m_ScrollListBody.Teardown();
        m_ScrollListColor.Teardown();
        m_InputFieldNameIsFocused = m_InputFieldName.IsFocused;
    }

    /// <summary>A tap on the name that is asked about goes back to typing it.</summary>
    protected override void OnUpdate()
    {
        if (m_InputFieldName.IsFocused == m_InputFieldNameIsFocused)
        {
            return;
        }

        m_InputFieldNameIsFocused = m_InputFieldName.IsFocused;
        if (m_InputFieldNameIsFocused)
        {
            SetupNameEdit(false);
        }
    }
}
