/*
 * Fills two parts of the rank window: the panel that tells what one rank brings, and the player's
 * icon that rides along the arc. The panel gets its picture once through Initialize, and each
 * Setup then rewrites it for one rank. The icon needs Create to place its prefab and Initialize
 * for the measures of the arc. After that Move sets only its horizontal place, and Update works
 * out the height from it, so scrolling alone is enough to change the height.
 */
using System.Globalization;
using System.Numerics;
using App.Data;
using App.General;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI;

namespace App.UI;

public sealed partial class RankQuestWindow
{
    /// <summary>Tells what one rank brings.</summary>
    public sealed class InformationSetting
    {
        [Authored] private RawImage m_RawImageIcon = null!;
        [Authored] private Image m_ImageBackground = null!;
        [Authored] private Image m_ImageIcon = null!;

        /// <summary>Stands before an amount.</summary>
        [Authored] private Image m_ImageIconS = null!;
        [Authored] private Text m_TextRank = null!;
        [Authored] private Text m_TextName = null!;
        [Authored] private Text m_TextValue = null!;
        [Authored] private ItemIconSpriteSetting m_ItemIconSpriteSettingBackground = null!;
        [Authored] private SpriteSetting m_SpriteSettingBackground = null!;
        [Authored] private SpriteScaleDictionarySetting m_SpriteScaleDictionarySettingIcon = null!;
        [Authored] private SpriteColorScaleSetting m_SpriteColorScaleSettingIcon = null!;

        private LoadedPicture m_Picture = null!;

        /// <summary>
        /// Must run before Setup, which hands m_Picture on to draw the icon.
        /// </summary>
        internal void Initialize(Component owner) => m_Picture = owner.Owns(new LoadedPicture(m_RawImageIcon, TextureLoader.TextureKind.IconItems));

        internal void Setup(PlayerRank playerRank)
        {
            RankQuestIconKind kind = (RankQuestIconKind)playerRank.iconPrefabId;
            // Only the Item kind makes an item; for the others it stays null, and the name below
            // comes from the kind instead.
            ItemWork? item = kind == RankQuestIconKind.Item ? ItemFactory.CreateItemWork(playerRank.itemId) : null;
            m_TextRank.Content = TextTag.Replace(m_TextRank, Texts.Get("SYSTEM_STATUS_RANK") + playerRank.rank.ToString(CultureInfo.InvariantCulture));
            RankQuestUtilities.SetupIcon(
                playerRank, item, m_ImageBackground, m_ImageIcon, m_Picture, m_ItemIconSpriteSettingBackground, m_SpriteSettingBackground, m_SpriteScaleDictionarySettingIcon);

            // A kind with a mini icon is shown as icon and amount, any other as a name. Both sides
            // are switched each time, because one panel serves rank after rank.
            bool isAmount = RankQuestUtilities.MiniIconIndexDictionary.TryGetValue(kind, out int mini);
            m_ImageIconS.GameObject.SetActive(isAmount);
            m_TextValue.GameObject.SetActive(isAmount);
            m_TextName.GameObject.SetActive(!isAmount);
            if (isAmount)
            {
                m_SpriteColorScaleSettingIcon.SetSprite(m_ImageIconS, mini);
                m_TextValue.Content = GetAmount(kind, playerRank).ToString(CultureInfo.InvariantCulture);
            }
            else
            {
                // The item's own name goes first; without one, the text for the kind is taken.
                m_TextName.Content = TextTag.Replace(m_TextName, item?.name ?? GetName(kind, playerRank));
            }
        }

        private static string GetName(RankQuestIconKind kind, PlayerRank rank) =>
            RankQuestUtilities.IconNameTextIdDictionary.TryGetValue(kind, out string? id)
                ? Texts.Get(id, rank.playerCircle)
                : "";

        /// <summary>
        /// Called only for kinds that have a mini icon. One added to that dictionary without a case
        /// here would show walkStone.
        /// </summary>
        private static float GetAmount(RankQuestIconKind kind, PlayerRank rank) => kind switch
        {
            RankQuestIconKind.Exp => rank.exp,
            RankQuestIconKind.Gold => rank.gold,
            RankQuestIconKind.Vmp => rank.vmp,
            _ => rank.walkStone,
        };
    }

    /// <summary>The player on his way along the ranks.</summary>
    public sealed class PlayerIconSetting
    {
        /// <summary>Moves, and carries the icon.</summary>
        [Authored] private Transform m_TransformAttachmentPoint = null!;

        /// <summary>Scrolls with the strip.</summary>
        [Authored] private Transform m_TransformParent = null!;

        /// <summary>From one rank to the next.</summary>
        [Authored] private float m_Space;
        /// <summary>
        /// Added to each horizontal place: with a space of 100 and an offset of 20, rate 3.5 gives
        /// 370.
        /// </summary>
        [Authored] private float m_Offset;
        [Authored] private GameObject m_Prefab = null!;

        private RankArc m_Arc;
        /// <summary>
        /// Holds Update back until Initialize has filled m_Arc.
        /// </summary>
        private bool m_IsInitialized;

        internal void Create()
        {
            Utilities.Instantiate(m_Prefab, m_TransformAttachmentPoint);
            m_TransformAttachmentPoint.LocalPosition = new Vector3(m_Offset, 0, 0);
        }

        /// <summary>
        /// Takes the radius already squared.
        /// </summary>
        internal void Initialize(float viewWidth, float radius2, float height)
        {
            m_Arc = new RankArc(viewWidth, ((RectTransform)m_TransformAttachmentPoint).Rect.Width, radius2, height);
            m_IsInitialized = true;
            // Later siblings are drawn on top, so the icon covers the places of the strip.
            m_TransformAttachmentPoint.SetAsLastSibling();
        }

        /// <param name="rate">Where he is, in places from the beginning of the strip.</param>
        internal void Move(float rate) => m_TransformAttachmentPoint.LocalPosition = m_TransformAttachmentPoint.LocalPosition with { X = (m_Space * rate) + m_Offset };

        internal void Update()
        {
            if (m_IsInitialized)
            {
                Vector3 position = m_TransformAttachmentPoint.LocalPosition;
                // The parent's shift is added because the arc is measured against the view, while
                // the icon's own X is counted within the strip.
                m_TransformAttachmentPoint.LocalPosition = position with { Y = m_Arc.GetHeight(m_Arc.GetDistance(position.X + m_TransformParent.LocalPosition.X)) };
            }
        }
    }
}
