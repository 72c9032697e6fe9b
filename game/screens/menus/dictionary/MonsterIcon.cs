/*
 * Draws one entry of the list and passes taps on it to the View. Rows are used again, so Setup
 * runs for changing entries, and with null for one that hasn't loaded. It fills just one of two
 * pictures, icon or outline, and clears the other; both are made in OnCreate, which must run
 * before the first entry is set up.
 */
using System;
using System.Globalization;
using App.General;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI;

namespace App.Sequence.MonsterDictionary;

/// <summary>An entry of the book: in colour when the monster has joined the player, else only its outline.</summary>
public sealed class MonsterIcon : Component, ListPage.IListItem
{
    [Authored] private CanvasGroup m_CanvasGroup = null!;
    [Authored] private Image m_ImageGround = null!;

    /// <summary>Of friends, in turn.</summary>
    [Authored] private Color[] m_GroundColors = [];
    [Authored] private Color m_HiddenColor;
    [Authored] private GameObject m_FriendMark = null!;
    [Authored] private RawImage m_RawImageIcon = null!;
    [Authored] private RawImage m_RawImageHidden = null!;
    [Authored] private Text m_TextIndex = null!;

    private LoadedPicture m_Picture = null!;
    private LoadedPicture m_Hidden = null!;
    /// <summary>
    /// The entry drawn now; null makes the next Setup draw afresh.
    /// </summary>
    private MonsterDexWork? m_Work;
    private Action<MonsterDexWork>? m_OnClick;

    public string name { set => Name = value; }

    public Transform transform => Transform;

    /// <param name="work">None while it hasn't come.</param>
    /// <param name="onClick">Takes the monster at a tap.</param>
    /// <param name="list">Is moved by drags that begin here.</param>
    public void Setup(MonsterDexWork? work, Action<MonsterDexWork> onClick, ScrollRect list)
    {
        GetComponent<TouchReceiver>()!.PassDragsTo(list);
        m_OnClick = onClick;
        m_CanvasGroup.Alpha = work is null ? 0 : 1;
        // The same entry again, as after a refresh of the list, needs no new drawing or loading.
        if (work is null || work == m_Work)
        {
            m_Work = work;
            return;
        }

        m_Work = work;
        m_TextIndex.Content = work.collectionNo.ToString("D3", CultureInfo.InvariantCulture);
        // The number picks a friend's colour in turn: with 5 colours, 13 gives index 3. An empty
        // array would make this divide by zero.
        m_ImageGround.Color = work.isFriend ? m_GroundColors[work.collectionNo % m_GroundColors.Length] : m_HiddenColor;
        m_FriendMark.SetActive(work.isFriend);
        (work.isFriend ? m_Hidden : m_Picture).Clear();
        (work.isFriend ? m_Picture : m_Hidden).Show(work.textureName);
    }

    public void OnClick()
    {
        // An entry that hasn't come ignores taps.
        if (m_Work is not null)
        {
            m_OnClick.Call(m_Work);
        }
    }

    protected override void OnCreate()
    {
        m_Picture = Owns(new LoadedPicture(m_RawImageIcon, TextureLoader.TextureKind.IconMonsterCollections));
        m_Hidden = Owns(new LoadedPicture(m_RawImageHidden, TextureLoader.TextureKind.IconMonsterCollections));
    }
}
