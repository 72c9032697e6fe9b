/*
 * Opens and closes groups of the home screen by tween, with one bit for each group. Open, Close,
 * Change and Restore first work out which groups may move, and ChangeCore then compares them with
 * m_CurrentFlag and starts only the tweens whose state really changes. Groups whose game function
 * is locked wait in m_StoreFlag until Restore finds them unlocked or a Close drops them.
 * CloseBackup and OpenBackup are a pair that empties the picture for a while and brings it back.
 * Initialize has to run before any of this, since the array of tweens is empty until then.
 */
using System;
using App.Work;
using Engine;
using Fwk.Graphics.UI.Animation;

namespace App.Sequence.Home;

public sealed partial class View
{
    /// <summary>The groups of the screen that slide in and out as it changes between map, main menu, battle menu and remote mode.</summary>
    public sealed class MenuItemTweener
    {
        [Authored] private TweenAnimation m_TweenAugmentedRealityMode = null!;
        [Authored] private TweenAnimation m_TweenBackground = null!;
        [Authored] private TweenAnimation m_TweenCompass = null!;
        [Authored] private TweenAnimation m_TweenFreeCamera = null!;
        [Authored] private TweenAnimation m_TweenGyro = null!;
        [Authored] private TweenAnimation m_TweenMainMenu = null!;
        [Authored] private TweenAnimation m_TweenPlayerStatus = null!;
        [Authored] private TweenAnimation m_TweenRankBoss = null!;
        [Authored] private TweenAnimation m_TweenReceiveBlockBonus = null!;
        [Authored] private TweenAnimation m_TweenRemoteModeFooter = null!;
        [Authored] private TweenAnimation m_TweenRemoteModeHeader = null!;
        [Authored] private TweenAnimation m_TweenRemoteModeLeft = null!;
        [Authored] private TweenAnimation m_TweenRemoteModeRight = null!;
        [Authored] private TweenAnimation m_TweenStatusGold = null!;
        [Authored] private TweenAnimation m_TweenStatusVmp = null!;
        [Authored] private TweenAnimation m_TweenStatusWalkStone = null!;
        [Authored] private TweenAnimation m_TweenZoomLevel = null!;

        private TweenAnimation[] m_Tweeners = [];
        /// <summary>
        /// The groups that are open or on their way there. A bit changes as its tween begins, not
        /// when it ends, so IsOpen can be true while IsPlay still is.
        /// </summary>
        private Flag m_CurrentFlag;

        /// <summary>Asked for while their game function was locked.</summary>
        private Flag m_StoreFlag;
        /// <summary>
        /// What was open at the last CloseBackup; None when there is nothing to bring back.
        /// </summary>
        private Flag m_BackupFlag;

        public enum Type
        {
            AugmentedRealityMode = 0,
            Background = 1,
            Compass = 2,
            FreeCamera = 3,
            Gyro = 4,
            MainMenu = 5,
            PlayerStatus = 6,
            RankBoss = 7,
            ReceiveBlockBonus = 8,
            RemoteModeFooter = 9,
            RemoteModeHeader = 10,
            RemoteModeLeft = 11,
            RemoteModeRight = 12,
            StatusGold = 13,
            StatusVmp = 14,
            StatusWalkStone = 15,
            ZoomLevel = 16,
        }

        [Flags]
        public enum Flag
        {
            None = 0,
            AugmentedRealityMode = 1 << Type.AugmentedRealityMode,
            Background = 1 << Type.Background,
            Compass = 1 << Type.Compass,
            FreeCamera = 1 << Type.FreeCamera,
            Gyro = 1 << Type.Gyro,
            MainMenu = 1 << Type.MainMenu,
            PlayerStatus = 1 << Type.PlayerStatus,
            RankBoss = 1 << Type.RankBoss,
            ReceiveBlockBonus = 1 << Type.ReceiveBlockBonus,
            RemoteModeFooter = 1 << Type.RemoteModeFooter,
            RemoteModeHeader = 1 << Type.RemoteModeHeader,
            RemoteModeLeft = 1 << Type.RemoteModeLeft,
            RemoteModeRight = 1 << Type.RemoteModeRight,
            StatusGold = 1 << Type.StatusGold,
            StatusVmp = 1 << Type.StatusVmp,
            StatusWalkStone = 1 << Type.StatusWalkStone,
            ZoomLevel = 1 << Type.ZoomLevel,
            FieldMenuSet = Compass | ZoomLevel,
            MainMenuSet = Background | MainMenu | PlayerStatus | StatusGold | StatusVmp | StatusWalkStone,
            BattleMenuSet = PlayerStatus,
            RemoteModeSet = RemoteModeFooter | RemoteModeHeader | RemoteModeLeft | RemoteModeRight,

            /// <summary>All but the left edge of remote mode, which only goes with the mode.</summary>
            All = ((1 << (Type.ZoomLevel + 1)) - 1) & ~RemoteModeLeft,
        }

        public TweenAnimation GetTweener(Type type) => m_Tweeners[(int)type];

        /// <summary>
        /// Asks for every one of the flags, not just some; None gives true.
        /// </summary>
        public bool IsOpen(Flag flags) => (m_CurrentFlag & flags) == flags;

        public bool IsPlay()
        {
            foreach (TweenAnimation tweener in m_Tweeners)
            {
                if (tweener.isPlay)
                {
                    return true;
                }
            }

            return false;
        }

        /// <summary>What its game function still locks comes with <see cref="Restore"/>.</summary>
        public void Open(Flag flags)
        {
            Flag allowed = Convert(flags);
            // Only the refused part is remembered. Open(Compass | Gyro) with Gyro locked opens the
            // compass and stores Gyro.
            m_StoreFlag |= flags & ~allowed;
            ChangeCore(Flag.None, allowed);
        }

        public void Close(Flag flags)
        {
            // The wish is dropped along with the group, or a later Restore would open something
            // that has been closed since.
            m_StoreFlag &= ~flags;
            ChangeCore(flags, Flag.None);
        }

        /// <summary>What stands in both opens.</summary>
        public void Change(Flag closeFlags, Flag openFlags)
        {
            Flag allowed = Convert(openFlags);
            // The closed flags are removed last, so that older wishes for them go too. When the
            // main menu replaces the map, for example, FieldMenuSet is closed and MainMenuSet
            // opened in one pass.
            m_StoreFlag = (m_StoreFlag | (openFlags & ~allowed)) & ~closeFlags;
            ChangeCore(closeFlags, allowed);
        }

        /// <summary>Opens what has been unlocked since it was asked for.</summary>
        public void Restore()
        {
            Flag allowed = Convert(m_StoreFlag);
            // What is opened now leaves the store; what is still locked stays for the next call.
            m_StoreFlag &= ~allowed;
            ChangeCore(Flag.None, allowed);
        }

        /// <summary>Clears the picture until <see cref="OpenBackup"/>.</summary>
        public void CloseBackup()
        {
            // Must be followed by OpenBackup before it is called again, since a second call would
            // replace the backup with the little that is still open. Wishes in m_StoreFlag are not
            // touched.
            m_BackupFlag = m_CurrentFlag;
            ChangeCore(Flag.All, Flag.None);
        }

        public void OpenBackup()
        {
            // Needs no check for locked functions, because these groups were open before. A group
            // that never closed, such as the left edge of remote mode, is skipped by ChangeCore.
            ChangeCore(Flag.None, m_BackupFlag);
            m_BackupFlag = Flag.None;
        }

        internal void Initialize()
        {
            // The order must be that of Type: GetTweener uses the value as the index, and
            // ChangeCore uses the index as the bit number.
            m_Tweeners =
            [
                m_TweenAugmentedRealityMode, m_TweenBackground, m_TweenCompass, m_TweenFreeCamera, m_TweenGyro, m_TweenMainMenu, m_TweenPlayerStatus,
                m_TweenRankBoss, m_TweenReceiveBlockBonus, m_TweenRemoteModeFooter, m_TweenRemoteModeHeader, m_TweenRemoteModeLeft, m_TweenRemoteModeRight,
                m_TweenStatusGold, m_TweenStatusVmp, m_TweenStatusWalkStone, m_TweenZoomLevel,
            ];
            Array.ForEach(m_Tweeners, tweener => tweener.ReflectStart());
        }

        /// <summary>
        /// Turns the objects off without a tween and leaves m_CurrentFlag as it is.
        /// </summary>
        internal void Deactivate() => Array.ForEach(m_Tweeners, tweener => tweener.GameObject.SetActive(false));

        private static Flag Convert(Flag flags)
        {
            // Only AugmentedRealityMode and Gyro can be refused here; other groups pass unchanged,
            // so these two are all that m_StoreFlag ever holds. Without a GameFunction instance
            // both count as locked.
            if (GameFunction.instance?.IsActive(GameFunction.Type.AugmentedRealityMode) != true)
            {
                flags &= ~Flag.AugmentedRealityMode;
            }

            return GameFunction.instance?.IsActive(GameFunction.Type.Gyro) == true ? flags : flags & ~Flag.Gyro;
        }

        private void ChangeCore(Flag closeFlags, Flag openFlags)
        {
            for (int i = 0; i < m_Tweeners.Length; i++)
            {
                Flag flag = (Flag)(1 << i);
                bool isOpen = (m_CurrentFlag & flag) != 0;
                // Opening is tested first, so a flag in both sets is never closed:
                // Change(FreeCamera, FreeCamera) leaves an open group alone and opens a closed
                // one.
                if ((openFlags & flag) != 0)
                {
                    // A group that is open already must not begin again, or its tween would replay
                    // each time View asks for the same set.
                    if (!isOpen)
                    {
                        m_CurrentFlag |= flag;
                        m_Tweeners[i].Begin(false);
                    }
                }
                else if (isOpen && (closeFlags & flag) != 0)
                {
                    m_CurrentFlag &= ~flag;
                    // True plays the tween towards closed, where false above plays it towards
                    // open.
                    m_Tweeners[i].Begin(true);
                }
            }
        }
    }
}
