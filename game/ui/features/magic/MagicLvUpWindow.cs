using System;
using System.Globalization;
using App.Data;
using App.Sound;
using Engine;
using Fwk.Audio;
using Fwk.Core;
using Fwk.Graphics.UI.Animation;

namespace App.UI;

/// <summary>A gauge that fills as a type of magic gains experience, level by level. A touch takes it to its end.</summary>
public sealed class MagicLvUpWindow : KeptWindow, IPointerDownHandler
{
    [Authored] private GameObject m_ImageLvMax = null!;
    [Authored] private GameObject m_ImageMaster = null!;
    [Authored] private Image m_MagicIcon = null!;
    [Authored] private Text m_TextName = null!;
    [Authored] private Text m_TextLevel = null!;
    [Authored] private Text m_TextRank = null!;
    [Authored] private Slider m_ExpSlider = null!;

    /// <summary>Plays at every new level.</summary>
    [Authored] private TweenAnimation[] m_MagicLevelUpAnime = [];
    [Authored] private GameObject m_BtClose = null!;
    [Authored] private MagicIconSpriteSetting m_MagicIconSpriteSettingBackground = null!;

    /// <summary>The levels of the type from the first to the last, where it is mastered.</summary>
    private PlayerMagic[] m_MagicList = [];
    private int m_Current;
    private int m_EndExp;
    private float m_ElapsedExp;
    private float m_ExpBySec;
    private float m_ElapsedTime;
    private float m_AnimationTime;
    private bool m_Pause;
    private bool m_Finish;
    private IKitAudioHandle? m_LevelUpSoundHandle;

    /// <summary>Gets the level with which a rank begins, or the mastered one. The gauge waits for <see cref="Resume"/>.</summary>
    public Action<PlayerMagic>? onRankUp { get; set; }

    public Action? onClose { get; set; }

    public Action? onSkip { get; set; }

    private PlayerMagic current => m_MagicList[m_Current];

    private bool isMastered => m_Current == m_MagicList.Length - 1;

    public void Setup(int startExp, int endExp, PlayerMagic[] magics, float animationTime)
    {
        (m_MagicList, m_EndExp, m_AnimationTime) = (magics, endExp, animationTime);
        m_MagicIconSpriteSettingBackground.SetIconSprite(m_MagicIcon, magics[0].type);
        m_BtClose.SetActive(false);
        Begin(startExp);
        Open(OnClickBack);
    }

    /// <summary>Shows the end at once.</summary>
    public void Skip()
    {
        Begin(m_EndExp);
        Finish();
    }

    /// <summary>Goes on in what is left of its time.</summary>
    public void Resume()
    {
        GameObject.SetActive(true);
        Begin(m_ElapsedExp);
    }

    public void OnClickClose() => Decide(onClose);

    public void OnPointerDown(PointerEventData data)
    {
        if (!m_Finish)
        {
            onSkip.Call();
        }
    }

    protected override void OnUpdate()
    {
        if (m_Finish || m_Pause)
        {
            return;
        }

        float deltaTime = Time.Delta;
        m_ElapsedTime += deltaTime;
        m_ElapsedExp = MathF.Min(m_EndExp, m_ElapsedExp + (deltaTime * m_ExpBySec));
        if (EngineHost.Current.Sound.IsOver(m_LevelUpSoundHandle?.playBack ?? 0))
        {
            m_LevelUpSoundHandle = SoundManager.instance.Play("SE_GAUGE");
        }

        // One level a frame, however much there is to show.
        if (!isMastered && m_ElapsedExp >= m_MagicList[m_Current + 1].exp)
        {
            LevelUp();
        }
        else if (m_ElapsedExp >= m_EndExp)
        {
            Finish();
        }

        ShowGauge();
    }

    private void OnClickBack()
    {
        if (m_Finish)
        {
            OnClickClose();
        }
        else
        {
            onSkip.Call();
        }
    }

    private void Begin(float exp)
    {
        m_ElapsedExp = exp;
        m_ExpBySec = (m_EndExp - exp) / MathF.Max(m_AnimationTime - m_ElapsedTime, 0.001f);
        m_Current = FindLevel(exp);
        m_Pause = false;
        m_ImageLvMax.SetActive(false);
        m_ImageMaster.SetActive(isMastered);
        ShowLevel();
        ShowGauge();
        if (isMastered)
        {
            Finish();
        }
    }

    /// <summary>Where a rank ends and the next begins with the same experience, it is the next.</summary>
    private int FindLevel(float exp) => Math.Max(Array.FindLastIndex(m_MagicList, level => level.exp <= exp), 0);

    private void ShowLevel()
    {
        m_TextName.Content = TextTag.Replace(m_TextName, LocalizeManager.instance?.GetServerText(Database.instance?.GetCommand(current.commandId)?.nameId ?? 0) ?? "");
        m_TextLevel.Content = $"{Texts.Get("SYSTEM_STATUS_LEVEL")}{current.lv}";
        m_TextRank.Content = current.rank.ToString(CultureInfo.InvariantCulture);
    }

    private void ShowGauge()
    {
        m_ExpSlider.GameObject.SetActive(!isMastered && !m_Pause);
        m_ExpSlider.Value = isMastered ? 1 : Math.Clamp((m_ElapsedExp - current.exp) / (m_MagicList[m_Current + 1].exp - current.exp), 0, 1);
    }

    private void LevelUp()
    {
        SoundManager.instance.Play("SE_SUB_LEVEL_UP");
        Array.ForEach(m_MagicLevelUpAnime, static tween => tween.Begin(false));
        int rank = current.rank;
        m_Current = FindLevel(m_MagicList[m_Current + 1].exp);
        m_ElapsedExp = current.exp;
        if (isMastered)
        {
            ShowLevel();
            m_ImageMaster.SetActive(true);
            Finish();
            onRankUp.Call(current);
        }
        else if (current.rank > rank)
        {
            // The old rank is full; the new one shows when it has been told of.
            m_Pause = true;
            m_ImageLvMax.SetActive(true);
            onRankUp.Call(current);
        }
        else
        {
            ShowLevel();
        }
    }

    private void Finish()
    {
        m_Finish = true;
        m_BtClose.SetActive(true);
    }
}
