/*
 * Lets the player drag a type of magic onto the drop area and cast it there. LinkMenu drives it:
 * Select admits an icon and notes its rank, Dragging starts or ends the charge as the finger
 * enters or leaves the area, OnUpdate reports the charge's strength, and EndDragging casts. The
 * charge doesn't grow with time; it follows the MP last given to SetMp. Every way out of a drag
 * goes through EndCharge, which pairs each onBeginCharge with one onEndCharge.
 */
using System;
using System.Collections.Generic;
using App.Sound;
using App.Work;
using Engine;
using Fwk.Core;

namespace App.UI;

/// <summary>The player's magic in a fight. Held over the opponent it is charged with as much MP as there is; dropped there, it is cast.</summary>
public sealed class MagicSelector : LinkMenu
{
    private const int StepPercent = 25;

    [Authored] private GameObject m_SealedBySilence = null!;
    [Authored] private GameObject m_SealedBySleep = null!;

    /// <summary>In the order of <see cref="Constants.MagicFlagOrderArray"/>.</summary>
    [Authored] private MagicSelectorIcon[] m_IconArray = [];
    [Authored] private Text m_TextName = null!;
    [Authored] private Text m_TextType = null!;
    [Authored] private Text m_TextMp = null!;

    private int m_CurrentMp;
    private int m_MaxMp = 1;
    private int m_Rank;
    /// <summary>
    /// The last step told through onCharge, or -1 when none has been told in this charge.
    /// </summary>
    private int m_ChargeIndex;
    private bool m_Charging;
    private bool m_IsFullCharge;

    /// <summary>Gets the rank of the magic, and what follows the finger, for an effect around it.</summary>
    public Action<int, Transform>? onBeginCharge { get; set; }

    /// <summary>Gets the rank when the charge has another strength.</summary>
    public Action<int>? onCharge { get; set; }

    public Action? onEndCharge { get; set; }

    public Action? onFullCharge { get; set; }

    /// <summary>Casts the magic with so much MP; false when that can't be.</summary>
    public Func<MagicWork, int, bool>? onUseMagic { get; set; }

    /// <summary>
    /// Zero outside a charge, so it must be read before EndCharge.
    /// </summary>
    private int consumedMp => m_Charging ? Math.Min(m_CurrentMp, m_MaxMp) : 0;

    /// <param name="magicWorkDictionary">By the ids of the types.</param>
    public void Setup(IReadOnlyDictionary<int, MagicWork> magicWorkDictionary)
    {
        for (int i = 0; i < m_IconArray.Length; i++)
        {
            MagicFlag flag = Constants.MagicFlagOrderArray[i];
            Work.Convert.MagicFlag2MagicTypeId(out int typeId, flag);
            // A type missing from the dictionary gives null, and Select then refuses its icon.
            m_IconArray[i].Setup(flag, magicWorkDictionary.GetValueOrDefault(typeId));
        }
    }

    /// <summary>
    /// The maximum is kept at 1 or more because OnUpdate divides by it.
    /// </summary>
    public void SetMp(int currentMp, int maxMp)
    {
        (m_CurrentMp, m_MaxMp) = (currentMp, Math.Max(maxMp, 1));
        m_TextMp.Content = $"MP {currentMp}";
    }

    public void SetSealed(bool silence, bool sleep)
    {
        m_SealedBySilence.SetActive(silence);
        m_SealedBySleep.SetActive(sleep);
        SetSealed(silence || sleep);
    }

    public override void Dragging(GameObject go, PointerEventData eventData)
    {
        if (!IsOverDropArea(eventData))
        {
            // Leaving the area drops the charge; coming back starts a new one, with its events
            // told afresh.
            EndCharge();
        }
        else if (!m_Charging && proxy is { } charged)
        {
            m_Charging = true;
            onBeginCharge.Call(m_Rank, charged);
        }
    }

    public override DragAndDropView.DroppedResult EndDragging(GameObject dragging, GameObject go, PointerEventData eventData)
    {
        try
        {
            if (!IsOverDropArea(eventData) || dragging.GetComponent<DraggableMagicSelectorIcon>()?.magicIcon?.magicWork is not { } magic)
            {
                return DragAndDropView.DroppedResult.None;
            }

            // The MP is taken while the charge still stands; the finally block clears it only
            // afterwards. Without a handler the result is null, which counts as a failure.
            if (onUseMagic?.Invoke(magic, consumedMp) == true)
            {
                return DragAndDropView.DroppedResult.Success;
            }

            SoundManager.instance.Play("SE_FAIL");
            return DragAndDropView.DroppedResult.Failure;
        }
        finally
        {
            EndCharge();
        }
    }

    protected override bool Select(GameObject icon)
    {
        if (icon.GetComponent<MagicSelectorIcon>()?.magicWork is not { } magic || magic.GetMaxParameter() is not { } highest)
        {
            return false;
        }

        m_Rank = highest.rank;
        m_TextName.Content = TextTag.Replace(m_TextName, highest.name);
        m_TextType.Content = TextTag.Replace(m_TextType, magic.typeName);
        return true;
    }

    protected override void CancelDrag()
    {
        // Listeners hear the end of the charge before the drag itself is cancelled.
        EndCharge();
        base.CancelDrag();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        m_SealedBySilence.SetActive(false);
        m_SealedBySleep.SetActive(false);
        // Nothing is charging yet, so this tells nobody; it only moves the step from 0 to -1, so
        // that a first charge at step 0 is still reported.
        EndCharge();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!m_Charging)
        {
            return;
        }

        // Whole-number division rounds down: 130 of 200 MP is 65 percent, which is step 2.
        // Multiplying first keeps the fraction from becoming 0.
        int step = consumedMp * 100 / m_MaxMp / StepPercent;
        if (step != m_ChargeIndex)
        {
            m_ChargeIndex = step;
            onCharge.Call(m_Rank);
        }

        // Compares the MP itself, since 199 of 200 is only step 3. The flag holds this to once per
        // charge, even if the MP drops and refills.
        if (!m_IsFullCharge && consumedMp == m_MaxMp)
        {
            m_IsFullCharge = true;
            onFullCharge.Call();
        }
    }

    private void EndCharge()
    {
        m_ChargeIndex = -1;
        m_IsFullCharge = false;
        if (m_Charging)
        {
            // Cleared before the call, so a listener that ends the charge again doesn't set off a
            // second onEndCharge.
            m_Charging = false;
            onEndCharge.Call();
        }
    }
}
