/*
 * Shows how much waits behind the home buttons, as plain dots or as dots with a number. Initialize
 * hides them all and reads the number each label starts with, and must run before SetCount, which
 * compares with it. SetCount takes three counts and derives the sums for the two menu buttons from
 * them.
 */
using System;
using System.Globalization;
using System.Numerics;
using Engine;
using Fwk.Graphics.UI;

namespace App.Sequence.Home;

public sealed partial class View
{
    /// <summary>How much waits behind the buttons.</summary>
    public sealed class BadgeSetting
    {
        [Authored] private BadgeCount m_MainMenu = null!;
        [Authored] private BadgeCount m_PresentBox = null!;
        [Authored] private BadgeCount m_Quest = null!;
        [Authored] private BadgeCount m_TopMenu = null!;
        [Authored] private BadgeCount m_TreasureBox = null!;

        /// <summary>So far nobody counts what waits behind these three.</summary>
        [Authored] private Badge m_Drip = null!;
        [Authored] private Badge m_ItemDrip = null!;
        [Authored] private Badge m_MonsterDrip = null!;

        internal void Initialize()
        {
            m_Drip.SetCount(0);
            m_ItemDrip.SetCount(0);
            m_MonsterDrip.SetCount(0);
            m_MainMenu.Initialize();
            m_PresentBox.Initialize();
            m_Quest.Initialize();
            m_TopMenu.Initialize();
            m_TreasureBox.Initialize();
        }

        internal void SetCount(int presentBox, int quest, int treasureBox)
        {
            m_PresentBox.SetCount(presentBox);
            m_Quest.SetCount(quest);
            m_TreasureBox.SetCount(treasureBox);
            // The main menu sums up all three, the top menu leaves out the treasure boxes: 2, 3
            // and 4 give 9 and 5.
            m_MainMenu.SetCount(presentBox + quest + treasureBox);
            m_TopMenu.SetCount(presentBox + quest);
        }

        /// <summary>A dot alone: there is something, however much.</summary>
        public sealed class Badge
        {
            [Authored] private Image m_Image = null!;

            internal void SetCount(int count) => m_Image.GameObject.SetActive(count > 0);
        }

        /// <summary>A number on a dot; none shows nothing.</summary>
        public sealed class BadgeCount
        {
            /// <summary>
            /// From here on all counts share the text "99+".
            /// </summary>
            private const int Limit = 100;

            /// <summary>Left and right of the number.</summary>
            private const float Space = 28;

            [Authored] private Image m_Image = null!;
            [Authored] private Text m_Text = null!;
            /// <summary>
            /// The number the label holds, at most Limit; it stays while the badge is hidden.
            /// </summary>
            private int m_Count;

            internal void Initialize()
            {
                m_Image.GameObject.SetActive(false);
                // The label must hold a whole number from the start, or parsing throws.
                m_Count = int.Parse(m_Text.Content, CultureInfo.InvariantCulture);
            }

            internal void SetCount(int count)
            {
                if (m_Image.GameObject.ActiveSelf != count > 0)
                {
                    m_Image.GameObject.SetActive(count > 0);
                }

                // Skips text and size when the label would not change: going from 150 to 200, or
                // from 5 to 0 and back to 5, only needs the dot switched.
                if (count <= 0 || int.Min(count, Limit) == m_Count)
                {
                    return;
                }

                if (count < Limit)
                {
                    TextUtilities.SetText(m_Text, ref m_Count, count);
                }
                else
                {
                    m_Count = Limit;
                    m_Text.Content = "99+";
                }

                Vector2 size = m_Image.RectTransform.SizeDelta;
                // Never narrower than high, so a short number keeps the dot's shape. At height 40,
                // a text of 10 gives 40 and one of 30 gives 58.
                m_Image.RectTransform.SizeDelta = size with { X = MathF.Max(size.Y, m_Text.PreferredSize.X + Space) };
            }
        }
    }
}
