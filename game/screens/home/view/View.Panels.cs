/*
 * Turns plain values from the view into what the small panels show: a rotation, active flags,
 * sprites and texts. The panels make no decisions and tell nobody of changes. Remote and RankBoss
 * need their Initialize first, one to read the number its text starts with, the other to create
 * the picture it later loads into.
 */
using System.Globalization;
using App.General;
using App.UI;
using App.Work;
using Engine;
using Fwk.Graphics.UI;

namespace App.Sequence.Home;

public sealed partial class View
{
    /// <summary>The needle points north.</summary>
    public sealed class Compass
    {
        [Authored] private RectTransform m_Arrow = null!;

        /// <summary>
        /// Sets the rotation outright instead of adding to it, so the same angle twice leaves the
        /// arrow where it is.
        /// </summary>
        public void SetAngle(float angle) => m_Arrow.LocalRotation = Rotations.Euler(0, 0, angle);
    }

    /// <summary>Whether the phone turns the camera.</summary>
    public sealed class Gyro
    {
        [Authored] private GameObject m_Off = null!;
        [Authored] private GameObject[] m_OnArray = [];

        public void OnValueSwitchedOn() => Set(true);

        public void OnValueSwitchedOff() => Set(false);

        /// <summary>
        /// The off part and the on parts get opposite states in one go, so both are never left
        /// showing together.
        /// </summary>
        private void Set(bool isOn)
        {
            m_Off.SetActive(!isOn);
            foreach (GameObject part in m_OnArray)
            {
                part.SetActive(isOn);
            }
        }
    }

    public sealed class ZoomLevel
    {
        [Authored] private Button m_ButtonPlus = null!;
        [Authored] private Button m_ButtonMinus = null!;

        /// <summary>
        /// The two are independent: Set(true, false) leaves only the plus button usable, as at the
        /// end of a range.
        /// </summary>
        public void Set(bool plus, bool minus) => (m_ButtonPlus.Interactable, m_ButtonMinus.Interactable) = (plus, minus);
    }

    /// <summary>What pays for blocks that are opened from afar, and how much of it there is.</summary>
    public sealed class Remote
    {
        [Authored] private GameObject m_Vmp = null!;
        [Authored] private GameObject m_WalkStone = null!;
        [Authored] private Image m_ImageIcon = null!;
        [Authored] private Sprite m_SpriteVmp = null!;
        [Authored] private Sprite m_SpriteWalkStone = null!;
        [Authored] private Text m_TextValue = null!;
        /// <summary>
        /// The number that goes with m_TextValue; SetText receives both, this one by reference.
        /// </summary>
        private long m_Value;

        /// <summary>
        /// The authored text has to be a plain whole number: "0" parses, while "1,000" or an empty
        /// text would throw.
        /// </summary>
        internal void Initialize() => m_Value = long.Parse(m_TextValue.Content, CultureInfo.InvariantCulture);

        internal void SwitchOnVmp() => Switch(useWalkStone: false);

        internal void SwitchOnWalkStone() => Switch(useWalkStone: true);

        /// <summary>
        /// Larger values are cut to MaxL before they are shown; smaller ones pass unchanged.
        /// </summary>
        internal void UpdateValue(long value) => TextUtilities.SetText(m_TextValue, ref m_Value, long.Min(value, AcquisitionLogManager.Status.MaxL));

        /// <summary>
        /// Changes the currency but not the number, so a caller has to follow it with UpdateValue.
        /// </summary>
        private void Switch(bool useWalkStone)
        {
            m_Vmp.SetActive(!useWalkStone);
            m_WalkStone.SetActive(useWalkStone);
            m_ImageIcon.Sprite = useWalkStone ? m_SpriteWalkStone : m_SpriteVmp;
        }
    }

    /// <summary>The rank boss who is out, with the way to him.</summary>
    public sealed class RankBoss
    {
        [Authored] private RawImage m_RawImageIcon = null!;
        [Authored] private Text m_TextName = null!;
        private LoadedPicture m_Picture = null!;

        internal void Initialize(Component owner) => m_Picture = owner.Owns(new LoadedPicture(m_RawImageIcon, TextureLoader.TextureKind.IconMonsters));

        internal void InitializeObject(int monsterId)
        {
            // Made only to find the picture and the name that belong to the id; it isn't kept.
            MonsterWork monster = new("", monsterId, MonsterSearchCategory.RankBoss);
            m_Picture.Show(monster.textureName);
            m_TextName.Content = TextTag.Replace(m_TextName, monster.name);
        }
    }
}
