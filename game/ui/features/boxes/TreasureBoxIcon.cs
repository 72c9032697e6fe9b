/*
 * Draws one slot of a scrolling list and keeps its timer current. The screen binds a slot with
 * Setup, or uses SetEmpty and SetAddSlot for places without a box. These go through SetupContent,
 * which resets pictures, names and timer, while ChangeSlotType picks the parts to show. From then
 * on OnLateUpdate calls UpdateTime as long as the content has a slot, asking IWork which time to
 * tell. The text is rewritten only when the value differs from m_PrevRemainingTime.
 */
using System;
using App.General;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI;
using Fwk.Graphics.UI.Animation;

namespace App.UI;

/// <summary>A slot for a treasure box in a list: the box, and how long until it opens or the slot is lost. Touches come from the <see cref="TouchReceiver"/> on it.</summary>
public sealed partial class TreasureBoxIcon : Component, ListPage.IListItem
{
    private const string STR_NO_TIME = "---";

    [Authored] private CanvasGroup m_CanvasGroup = null!;
    [Authored] private Color m_ThawTimeColor = Color.White;
    [Authored] private Color m_ExtinctionTimeColor = Color.White;
    [Authored] private Color m_OpenColor = Color.White;
    [Authored] private Image m_Icon = null!;
    [Authored] private Text m_TextTimer = null!;

    /// <summary>Lies behind a box that can be opened; what shines in front of it is its mark.</summary>
    [Authored] private GameObject m_OpenGround = null!;
    [Authored] private GameObject m_ImageOpen = null!;
    [Authored] private GameObject m_BaseSlotBG = null!;
    [Authored] private GameObject m_AddtionalSlotBG = null!;
    [Authored] private GameObject m_ThawedSlotBG = null!;
    [Authored] private GameObject m_FreezingSlotBG = null!;
    [Authored] private GameObject m_EmptySlotBG = null!;
    [Authored] private GameObject m_ActiveSlot = null!;
    [Authored] private GameObject m_EmptySlot = null!;
    [Authored] private GameObject m_AddSlot = null!;

    /// <summary>Fills up a page.</summary>
    [Authored] private GameObject m_NoSlot = null!;
    [Authored] private GameObject m_RootTamatebakoBlockName = null!;
    [Authored] private Text m_TamatebakoBlockNameText = null!;
    [Authored] private GameObject m_RootMonster = null!;
    [Authored] private RawImage m_MonsterIcon = null!;
    [Authored] private TweenScale m_ExtinctionTween = null!;
    [Authored] private TweenTransition m_MoveLeftTween = null!;
    [Authored] private SpriteDictionarySetting m_TreasureBoxSpriteDictionarySetting = null!;

    private LoadedPicture m_Monster = null!;
    /// <summary>
    /// The value last drawn. Null forces the next UpdateTime to draw; -1 couldn't do that, as it is
    /// a real result meaning that no time runs.
    /// </summary>
    private int? m_PrevRemainingTime;
    /// <summary>
    /// UpdateTime only turns this on; SetupContent is what turns it off again.
    /// </summary>
    private bool m_EnableOpen;
    private IWork? m_Work;
    private TimeDisplayType m_CurrentTimeDisplayTime = TimeDisplayType.None;

    /// <summary>
    /// The order matters: ChangeSlotType treats the range from Base to Freezing as real slots, so a
    /// new kind has to go inside or outside that range accordingly.
    /// </summary>
    public enum SlotType
    {
        None,
        Base,
        Additional,
        Thawed,
        Freezing,

        /// <summary>One more can be had.</summary>
        Add,
        Empty,
    }

    public enum TimeDisplayType
    {
        /// <summary>Until the box can be opened.</summary>
        ThrawedTime,

        /// <summary>Until the slot is lost.</summary>
        ExtinctionTime,
        None,
    }

    /// <summary>The screen, which says what the times are to tell.</summary>
    public interface IWork
    {
        TimeDisplayType GetTimeDisplayType();
    }

    public TreasureBoxSlotIconContent? content { get; private set; }

    public SlotType slotType { get; private set; }

    public bool isVailidContent => content is { isValid: true };

    /// <summary>
    /// Changes only the alpha and leaves the object active, so OnLateUpdate can bring a hidden icon
    /// back.
    /// </summary>
    public bool isVisible { get => m_CanvasGroup.Alpha > 0.5f; set => m_CanvasGroup.Alpha = value ? 1 : 0; }

    public RectTransform rectTransform => (RectTransform)Transform;

    public string name { set => Name = value; }

    public Transform transform => Transform;

    public static SlotType GetSlotType(TreasureBoxSlotWork.SlotType slotType) => slotType switch
    {
        TreasureBoxSlotWork.SlotType.Initial => SlotType.Base,
        TreasureBoxSlotWork.SlotType.Expansion => SlotType.Additional,
        TreasureBoxSlotWork.SlotType.Thawed => SlotType.Thawed,
        TreasureBoxSlotWork.SlotType.Frozen => SlotType.Freezing,
        _ => SlotType.Empty,
    };

    /// <summary>For developers: adds to a text which slot it is about, and which box.</summary>
    public static void SetUniqId(Text text, TreasureBoxSlotWork slot, TreasureBoxWork? box = null) =>
        text.Content += $"\nS:{slot.uniqId}" + (box is null ? "" : $"\nB:{box.uniqId}");

    public void Setup(TreasureBoxSlotIconContent? content, IWork work)
    {
        this.content = content;
        m_Work = work;
        // Content may arrive before its slot. The icon then stays hidden until the content's own
        // Setup supplies one, which OnLateUpdate notices.
        isVisible = isVailidContent;
        SetupContent();
    }

    public void SetEmpty() => ShowWithoutBox(SlotType.Empty);

    public void SetAddSlot() => ShowWithoutBox(SlotType.Add);

    /// <summary>Shrinks away.</summary>
    public void StartExtinctionAnimation(Action? onFinish)
    {
        // Finish takes itself off the tween when it runs; otherwise the next shrinking would call
        // this onFinish again as well.
        m_ExtinctionTween.onFinish.AddListener(Finish);
        m_ExtinctionTween.Begin(false);

        void Finish()
        {
            m_ExtinctionTween.onFinish.RemoveListener(Finish);
            onFinish.Call();
        }
    }

    /// <summary>Moves into the place of the one before it.</summary>
    public void StartMoveLeftAnimation(RectTransform targetRectTransform)
    {
        m_MoveLeftTween.start = rectTransform.AnchoredPosition3D;
        m_MoveLeftTween.absoluteEnd = targetRectTransform.AnchoredPosition3D;
        m_MoveLeftTween.Begin(false);
    }

    /// <summary>Stands where it stood before either.</summary>
    public void Reset()
    {
        m_ExtinctionTween.ReflectStart();
        m_MoveLeftTween.ReflectStart();
    }

    /// <summary>
    /// SetupContent uses this picture, so the icon has to be created before it is given any
    /// content.
    /// </summary>
    protected override void OnCreate() => m_Monster = Owns(new LoadedPicture(m_MonsterIcon, TextureLoader.TextureKind.IconMonsters));

    protected override void OnLateUpdate()
    {
        // UpdateTime relies on this check, as it reads the content and its slot without testing
        // for null.
        if (!isVailidContent)
        {
            return;
        }

        if (!isVisible)
        {
            // Its page has come.
            isVisible = true;
            SetupContent();
        }

        UpdateTime();
    }

    private void ShowWithoutBox(SlotType type)
    {
        // Cleared first, so that SetupContent skips the slot's type and time, and OnLateUpdate
        // leaves the icon alone. The type is set last because SetupContent doesn't choose one
        // without a slot.
        content = null;
        isVisible = true;
        SetupContent();
        ChangeSlotType(type);
    }

    private void SetupContent()
    {
        TreasureBoxSlotWork? slot = content?.treasureBoxSlotWork;
        TreasureBoxWork? box = slot?.boxWork;
        // Icons are reused, and without this the open mark of the previous box would stay on the
        // next.
        SetEnableOpen(false);
        m_Icon.Enabled = box is not null && m_TreasureBoxSpriteDictionarySetting.SetSprite(m_Icon, box.assetId);
        string blockName = box?.blockName ?? "";
        m_RootTamatebakoBlockName.SetActive(blockName.Length > 0);
        m_TamatebakoBlockNameText.Content = TextClip.ClipString(m_TamatebakoBlockNameText, blockName, "…");
        m_RootMonster.SetActive(!string.IsNullOrEmpty(box?.monsterIconName));
        m_Monster.Show(box?.monsterIconName ?? "");
        m_TextTimer.Content = STR_NO_TIME;
        // The new box may have the same time left as the old one; null makes sure that its text
        // and colour are still written.
        m_PrevRemainingTime = null;
        if (slot is not null)
        {
            ChangeSlotType(GetSlotType(slot.slotType));
            UpdateTime();
        }
    }

    private void ChangeSlotType(SlotType type)
    {
        slotType = type;
        bool hasBox = content?.treasureBoxSlotWork?.boxWork is not null;
        bool isSlot = type is >= SlotType.Base and <= SlotType.Freezing;
        // Each part is switched on or off at every call, so nothing lingers from the last type. A
        // Freezing slot with a box shows its own background, the active part and the timer;
        // without a box it shows the two empty parts and the timer.
        foreach ((GameObject part, bool isShown) in (ReadOnlySpan<(GameObject, bool)>)[
            (m_BaseSlotBG, hasBox && type == SlotType.Base), (m_AddtionalSlotBG, hasBox && type == SlotType.Additional),
            (m_ThawedSlotBG, hasBox && type == SlotType.Thawed), (m_FreezingSlotBG, hasBox && type == SlotType.Freezing),
            (m_EmptySlotBG, isSlot && !hasBox), (m_ActiveSlot, isSlot && hasBox), (m_EmptySlot, isSlot && !hasBox),
            (m_AddSlot, type == SlotType.Add), (m_NoSlot, type == SlotType.Empty), (m_TextTimer.GameObject, isSlot)])
        {
            part.SetActive(isShown);
        }
    }

    private void SetEnableOpen(bool value)
    {
        m_EnableOpen = value;
        m_ImageOpen.SetActive(value);
        m_OpenGround.SetActive(value);
    }

    private void UpdateTime()
    {
        TreasureBoxSlotWork slot = content!.treasureBoxSlotWork!;
        TimeDisplayType type = m_Work?.GetTimeDisplayType() ?? TimeDisplayType.None;
        // Both kinds of time can give the same number, such as 0, yet need another colour and
        // text, so a change of kind forces a redraw.
        if (type != m_CurrentTimeDisplayTime)
        {
            m_CurrentTimeDisplayTime = type;
            m_PrevRemainingTime = null;
        }

        // The slot is asked only until it says yes. The redraw is forced because the number may
        // stay at 0 while the text has to change from a time to the open label.
        if (!m_EnableOpen && slot.IsEnableOpenTreasureBox())
        {
            SetEnableOpen(true);
            m_PrevRemainingTime = null;
        }

        // For a box started at 1000 that takes 600, the thaw time at 1540 is 60. In a frozen slot
        // it stands still at the full 600. A time that is over gives 0, which keeps -1 free for no
        // time at all.
        int remaining = GetRemainingTime(slot, type, TimeManager.instance?.GetUnixTime() ?? 0);
        if (remaining == m_PrevRemainingTime)
        {
            return;
        }

        m_PrevRemainingTime = remaining;
        // The open colour wins over both others, even while the time to extinction is shown. Where
        // no time runs, the dashes take the thaw colour.
        m_TextTimer.Color = m_EnableOpen ? m_OpenColor : type == TimeDisplayType.ExtinctionTime && remaining >= 0 ? m_ExtinctionTimeColor : m_ThawTimeColor;
        m_TextTimer.Content = Describe(slot, type, remaining);
    }

    /// <summary>Seconds; -1 where no time runs.</summary>
    private static int GetRemainingTime(TreasureBoxSlotWork slot, TimeDisplayType type, int now) => type switch
    {
        TimeDisplayType.ThrawedTime when slot.boxWork is { } box =>
            Math.Max(slot.slotType == TreasureBoxSlotWork.SlotType.Frozen ? box.intervalTime : box.timeStarted + box.intervalTime - now, 0),
        TimeDisplayType.ExtinctionTime when slot.slotType is TreasureBoxSlotWork.SlotType.Expansion or TreasureBoxSlotWork.SlotType.Frozen =>
            Math.Max(slot.createdTime + slot.intervalTime - now, 0),
        _ => -1,
    };

    /// <summary>
    /// The order of the cases decides: the time to extinction comes before the open label, so a box
    /// that can be opened still shows its countdown in that mode. A frozen box that needs no time
    /// gets a text of its own instead of zero seconds.
    /// </summary>
    private string Describe(TreasureBoxSlotWork slot, TimeDisplayType type, int remaining) =>
        remaining < 0 ? STR_NO_TIME
            : type == TimeDisplayType.ExtinctionTime ? Time.ToDHMS(remaining)
            : m_EnableOpen ? Texts.Get("SYSTEM_ICON_OPEN")
            : slot.slotType == TreasureBoxSlotWork.SlotType.Frozen && remaining == 0 ? Texts.Get("SYSTEM_TIME_UNIT_NONE")
            : Time.ToDHMS(remaining);
}
