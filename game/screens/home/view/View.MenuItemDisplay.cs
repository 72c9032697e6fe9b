using System;
using App.Work;
using Engine;

namespace App.Sequence.Home;

public sealed partial class View
{
    /// <summary>Which buttons the menus have: some come with a game function.</summary>
    public sealed class MenuItemDisplay
    {
        [Authored] private ButtonSetting m_Drip = new();
        [Authored] private ButtonSetting m_Equipment = new();
        [Authored] private ButtonSetting m_Help = new();
        [Authored] private ButtonSetting m_ItemBox = new();
        [Authored] private ButtonSetting m_ItemDrip = new();
        [Authored] private ButtonSetting m_Magic = new();
        [Authored] private ButtonSetting m_MonsterDictionary = new();
        [Authored] private ButtonSetting m_MonsterDrip = new();
        [Authored] private ButtonSetting m_Option = new();
        [Authored] private ButtonSetting m_Player = new();
        [Authored] private ButtonSetting m_PlayerStatus = new();
        [Authored] private ButtonSetting m_Pocket = new();
        [Authored] private ButtonSetting m_PresentBox = new();
        [Authored] private ButtonSetting m_PurchaseShop = new();
        [Authored] private ButtonSetting m_Quest = new();
        [Authored] private ButtonSetting m_RemoteMode = new();
        [Authored] private ButtonSetting m_Shop = new();
        [Authored] private ButtonSetting m_StatusGold = new();
        [Authored] private ButtonSetting m_StatusVmp = new();
        [Authored] private ButtonSetting m_StatusWalkStone = new();
        [Authored] private ButtonSetting m_TreasureBox = new();

        private ButtonSetting[] m_ButtonSettings = [];
        /// <summary>
        /// The buttons shown so far, one bit for each Type. Bits are only added, which is why a
        /// button stays once it has appeared.
        /// </summary>
        private Flag m_CurrentFlag;

        public enum Type
        {
            Drip = 0,
            Equipment = 1,
            Help = 2,
            ItemBox = 3,
            ItemDrip = 4,
            Magic = 5,
            MonsterDictionary = 6,
            MonsterDrip = 7,
            Option = 8,
            Player = 9,
            PlayerStatus = 10,
            Pocket = 11,
            PresentBox = 12,
            PurchaseShop = 13,
            Quest = 14,
            RemoteMode = 15,
            Shop = 16,
            StatusGold = 17,
            StatusVmp = 18,
            StatusWalkStone = 19,
            TreasureBox = 20,
        }

        /// <summary>
        /// Names only the buttons that depend on a game function; the others are covered by All.
        /// </summary>
        [Flags]
        public enum Flag
        {
            None = 0,
            Drip = 1 << Type.Drip,
            ItemDrip = 1 << Type.ItemDrip,
            MonsterDrip = 1 << Type.MonsterDrip,
            RemoteMode = 1 << Type.RemoteMode,
            /// <summary>
            /// One bit for each of the 21 types: (1 &lt;&lt; 21) - 1 = 2097151. It is built on the
            /// last Type, so a type added at the end has to take the place of TreasureBox here.
            /// </summary>
            All = (1 << (Type.TreasureBox + 1)) - 1,
        }

        /// <summary>Shows what has been unlocked; nothing is hidden again.</summary>
        public void Open()
        {
            Flag allowed = Flag.All;
            Gate(ref allowed, Flag.Drip, GameFunction.Type.Drip);
            Gate(ref allowed, Flag.ItemDrip, GameFunction.Type.ItemDrip);
            Gate(ref allowed, Flag.MonsterDrip, GameFunction.Type.MonsterDrip);
            Gate(ref allowed, Flag.RemoteMode, GameFunction.Type.RemoteMode);
            for (int i = 0; i < m_ButtonSettings.Length; i++)
            {
                // Passes a button that is allowed and not yet shown. If only ItemDrip was locked
                // at first, its bit 16 is missing from m_CurrentFlag; once it is unlocked, allowed
                // & ~m_CurrentFlag is 16 and only slot 4 is turned on.
                if ((allowed & ~m_CurrentFlag & (Flag)(1 << i)) != 0)
                {
                    m_ButtonSettings[i].SetActive(true);
                }
            }

            m_CurrentFlag |= allowed;
        }

        internal void Initialize()
        {
            // The order must be that of Type, because Open uses the index as the bit number; a
            // swapped pair would unlock the wrong button. This has to be filled before the first
            // Open, which would otherwise mark the buttons as shown without turning any on.
            m_ButtonSettings =
            [
                m_Drip, m_Equipment, m_Help, m_ItemBox, m_ItemDrip, m_Magic, m_MonsterDictionary, m_MonsterDrip, m_Option, m_Player, m_PlayerStatus,
                m_Pocket, m_PresentBox, m_PurchaseShop, m_Quest, m_RemoteMode, m_Shop, m_StatusGold, m_StatusVmp, m_StatusWalkStone, m_TreasureBox,
            ];
            Array.ForEach(m_ButtonSettings, button => button.SetActive(false));
            Open();
        }

        private static void Gate(ref Flag allowed, Flag flag, GameFunction.Type type)
        {
            // A missing GameFunction instance gives null, which is not true either, so the button
            // counts as locked.
            if (GameFunction.instance?.IsActive(type) != true)
            {
                allowed &= ~flag;
            }
        }

        /// <summary>A button, and what stands in its place until it is unlocked.</summary>
        public sealed class ButtonSetting
        {
            [Authored] private GameObject? m_Show;
            [Authored] private GameObject? m_Hide;

            public void SetActive(bool value)
            {
                m_Show?.SetActive(value);
                m_Hide?.SetActive(!value);
            }
        }
    }
}
