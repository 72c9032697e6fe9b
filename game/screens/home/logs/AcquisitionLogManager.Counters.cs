/*
 * Holds the two helpers behind the counters of gold, points and walk stones: one finds the
 * animation of a counter, the other writes its number. Both are filled in by the scene and must be
 * initialized before use, which the manager does when it is created.
 */
using System.Globalization;
using Engine;
using Fwk.Graphics.UI;
using Fwk.Graphics.UI.Animation;

namespace App.UI;

public sealed partial class AcquisitionLogManager
{
    /// <summary>What brings each counter up.</summary>
    public sealed class MenuItemTweener
    {
        [Authored] private TweenAnimation m_TweenStatusGold = null!;
        [Authored] private TweenAnimation m_TweenStatusVmp = null!;
        [Authored] private TweenAnimation m_TweenStatusWalkStone = null!;

        private TweenAnimation[] m_Tweeners = [];

        /// <summary>
        /// Before Initialize the array is empty and this throws.
        /// </summary>
        public TweenAnimation GetTweener(Type type) => m_Tweeners[(int)type];

        internal void Initialize()
        {
            // The order must follow the values of Type, since GetTweener uses them as the index:
            // StatusVmp is 1, the second entry.
            m_Tweeners = [m_TweenStatusGold, m_TweenStatusVmp, m_TweenStatusWalkStone];
            foreach (TweenAnimation tween in m_Tweeners)
            {
                tween.ReflectStart();
            }
        }
    }

    /// <summary>The texts of the counters, each written only when its number changes.</summary>
    public sealed class Status
    {
        /// <summary>
        /// The highest number shown: 12000000 is written as 9999999. There is no lower limit.
        /// </summary>
        public const int MaxI = 9999999;
        public const long MaxL = 9999999;

        [Authored] private Text m_TextGold = null!;
        [Authored] private Text m_TextVmp = null!;
        [Authored] private Text m_TextWalkStone = null!;

        private int m_Gold;
        private int m_Vmp;
        private long m_WalkStone;

        public void UpdateGold(int value) => TextUtilities.SetText(m_TextGold, ref m_Gold, int.Min(value, MaxI));

        public void UpdateVmp(int value) => TextUtilities.SetText(m_TextVmp, ref m_Vmp, int.Min(value, MaxI));

        public void UpdateWalkStone(long value) => TextUtilities.SetText(m_TextWalkStone, ref m_WalkStone, long.Min(value, MaxL));

        internal void Initialize()
        {
            // Starts from the numbers already in the authored texts, so that the first update is
            // compared with what is really shown. Those texts must be plain whole numbers, or
            // parsing throws.
            m_Gold = int.Parse(m_TextGold.Content, CultureInfo.InvariantCulture);
            m_Vmp = int.Parse(m_TextVmp.Content, CultureInfo.InvariantCulture);
            m_WalkStone = int.Parse(m_TextWalkStone.Content, CultureInfo.InvariantCulture);
        }
    }
}
