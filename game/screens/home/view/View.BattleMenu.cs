/*
 * Fills and plays the menu for a chosen monster: an information block and a battle button dressed
 * by level difference, or just a name where it can't be fought. Initialize comes first and hides
 * the four blocks; one of the two Setup methods then picks the content, and Open and Close play
 * the same tween forward and backward. The level difference is an index from 0 to 3 that picks
 * sprites, message and animator trigger alike. The end of opening is told through onOpened, while
 * onClose runs before the closing tween begins.
 */
using System;
using App.UI;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI;
using Fwk.Graphics.UI.Animation;

namespace App.Sequence.Home;

public sealed partial class View
{
    /// <summary>Who the chosen monster is, how it compares with the player, and the way into the battle.</summary>
    public sealed class BattleMenu
    {
        /// <summary>The battle button moves faster before a harder monster.</summary>
        private static readonly string[] s_Triggers = ["VeryEasy", "Easy", "Hard", "VeryHard"];

        [Authored] private MonsterInformation m_NormalInformation = null!;
        [Authored] private MonsterInformation m_PlaceInformation = null!;
        [Authored] private MonsterInformation m_BossInformation = null!;
        [Authored] private MonsterInformation m_UniqueInformation = null!;
        [Authored] private GameObject m_Available = null!;
        [Authored] private GameObject m_Unavailable = null!;
        [Authored] private Animator m_AnimatorBattle = null!;
        [Authored] private Button m_ButtonBattle = null!;
        [Authored] private Sprite[] m_SpriteButtonNormalArray = [];
        [Authored] private Sprite[] m_SpriteButtonHighlightedArray = [];
        [Authored] private Sprite[] m_SpriteButtonPressedArray = [];
        [Authored] private Text m_TextMonsterName = null!;
        [Authored] private TweenAnimation m_TweenAnimation = null!;

        /// <summary>
        /// Kept by the Setup for a monster that can be fought, for Open to pick the trigger; the
        /// other Setup leaves it as it was.
        /// </summary>
        private int m_LvDifferenceIndex;
        /// <summary>
        /// True from Open to Close. The finish listener needs it to tell the end of opening from
        /// the end of closing.
        /// </summary>
        private bool m_Open;

        /// <summary>Runs once, when the menu closes.</summary>
        public Action? onClose { private get; set; }

        /// <summary>Takes whether the monster can be fought.</summary>
        public Action<bool>? onOpened { private get; set; }

        public bool isActive => m_TweenAnimation.GameObject.IsActive;

        /// <summary>Not once it closes, though it shows until it has.</summary>
        public bool isOpen => m_Open;

        public bool isPlay => m_TweenAnimation.isPlay;

        internal void Initialize()
        {
            m_TweenAnimation.ReflectStart();
            m_TweenAnimation.onFinish.AddListener(() =>
            {
                if (m_Open)
                {
                    // Which Setup ran last decides the value: it switches m_Available on or off.
                    onOpened.Call(m_Available.IsActive);
                }
            });
            // Null matches none of the blocks, so all four are hidden.
            Show(null);
        }

        /// <summary>
        /// Hides the menu without its tween and without running onClose.
        /// </summary>
        internal void Deactivate() => m_TweenAnimation.GameObject.SetActive(false);

        internal void Setup(string monsterName, int lvDifferenceIndex, MonsterDataCategory dataCategory)
        {
            m_Available.SetActive(true);
            m_Unavailable.SetActive(false);
            if (m_ButtonBattle.Target is Image image)
            {
                // Each of the three sprite arrays needs an entry for every index passed in, or the
                // access throws.
                image.Sprite = m_SpriteButtonNormalArray[lvDifferenceIndex];
            }

            m_ButtonBattle.HighlightedSprite = m_SpriteButtonHighlightedArray[lvDifferenceIndex];
            m_ButtonBattle.PressedSprite = m_SpriteButtonPressedArray[lvDifferenceIndex];
            // Unique and Collaboration share a block. A category not listed gives null and leaves
            // the blocks as they are.
            MonsterInformation? information = dataCategory switch
            {
                MonsterDataCategory.None => m_NormalInformation,
                MonsterDataCategory.Place => m_PlaceInformation,
                MonsterDataCategory.Boss => m_BossInformation,
                MonsterDataCategory.Unique or MonsterDataCategory.Collaboration => m_UniqueInformation,
                _ => null,
            };
            if (information is not null)
            {
                // Only hides the other blocks; Activate then fills and shows this one.
                Show(information);
                information.Activate(monsterName, lvDifferenceIndex);
            }

            m_LvDifferenceIndex = lvDifferenceIndex;
        }

        /// <summary>For a monster that can't be fought.</summary>
        internal void Setup(string monsterName)
        {
            m_Available.SetActive(false);
            m_Unavailable.SetActive(true);
            m_TextMonsterName.Content = monsterName;
        }

        internal void Open()
        {
            // Set before the tween begins, because the finish listener reads it.
            m_Open = true;
            m_TweenAnimation.Begin(false);
            // Index 0 fires "VeryEasy" and 3 fires "VeryHard".
            m_AnimatorBattle.SetTrigger(s_Triggers[m_LvDifferenceIndex]);
        }

        internal void Close()
        {
            m_Open = false;
            Action? call = onClose;
            // Cleared before the call, so that the action runs once even if it closes the menu
            // again, and a new one that it sets is not lost.
            onClose = null;
            call.Call();
            m_TweenAnimation.Begin(true);
        }

        private void Show(MonsterInformation? shown)
        {
            foreach (MonsterInformation information in new[] { m_NormalInformation, m_PlaceInformation, m_BossInformation, m_UniqueInformation })
            {
                if (information != shown)
                {
                    information.Deactivate();
                }
            }
        }
    }

    /// <summary>What the battle menu says about one kind of monster.</summary>
    public sealed class MonsterInformation
    {
        /// <summary>By how the monster's level compares with the player's.</summary>
        private static readonly string[] s_Messages =
            ["BATTLE_MONS_STRENGTH_EASY_2", "BATTLE_MONS_STRENGTH_EASY_1", "BATTLE_MONS_STRENGTH_HARD_1", "BATTLE_MONS_STRENGTH_HARD_2"];

        [Authored] private GameObject m_Root = null!;
        [Authored] private Image m_ImageLvLeft = null!;
        [Authored] private Image m_ImageLvRight = null!;
        [Authored] private Image m_ImageLvMessage = null!;
        [Authored] private Text m_TextMonsterName = null!;
        [Authored] private Text m_TextLvMessage = null!;
        [Authored] private SpriteSetting m_SpriteSettingLv = null!;
        [Authored] private SpriteSetting m_SpriteSettingMessage = null!;

        internal void Activate(string monsterName, int lvDifferenceIndex)
        {
            // Left and right take the same sprite.
            m_SpriteSettingLv.SetSprite(m_ImageLvLeft, lvDifferenceIndex);
            m_SpriteSettingLv.SetSprite(m_ImageLvRight, lvDifferenceIndex);
            // The native size is that of the current sprite, so it is taken after the sprite is
            // set.
            m_ImageLvLeft.SetNativeSize();
            m_ImageLvRight.SetNativeSize();
            // Only the two harder steps, 2 and 3, show the image behind the message; the text is
            // set for all four.
            m_ImageLvMessage.GameObject.SetActive(lvDifferenceIndex > 1);
            m_SpriteSettingMessage.SetSprite(m_ImageLvMessage, lvDifferenceIndex);
            m_TextMonsterName.Content = TextTag.Replace(m_TextMonsterName, monsterName);
            m_TextLvMessage.Content = Texts.Get(s_Messages[lvDifferenceIndex]);
            // Comes last, so the block appears with its new content already in place.
            m_Root.SetActive(true);
        }

        internal void Deactivate() => m_Root.SetActive(false);
    }
}
