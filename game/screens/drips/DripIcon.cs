/*
 * Draws one cell of the list from a DripPlace, whose work may come later than the cell itself. If
 * the work is there, Setup draws it at once. If not, the component stays enabled, and OnUpdate
 * looks for the work in each frame, draws it when it has come and switches itself off. Both ways
 * go through Show, which asks the model what the player can pay and tells it that the drip was
 * seen. A drawn cell doesn't follow later changes of its drip: it takes another Setup to draw
 * them.
 */
using System.Globalization;
using App.General;
using App.UI;
using App.Work;
using Engine;
using Fwk.Graphics.UI.Animation;

namespace App.Sequence.Drips;

/// <summary>A drip as a cell of the list: what is gathered for it, and what it costs. It stays blank until its drip has come.</summary>
public sealed class DripIcon : Component
{
    [Authored] private TweenAnimation m_ShowAnimation = null!;
    [Authored] private GameObject m_IsNewImage = null!;
    [Authored] private Image m_ImageBackground = null!;
    [Authored] private RawImage m_RawImageIcon = null!;
    [Authored] private GameObject m_Veil = null!;
    [Authored] private Image m_ImageOrbSlot = null!;
    [Authored] private Text m_TextName = null!;
    [Authored] private Text m_TextCurrentCount = null!;
    [Authored] private Text m_TextRequireEnegey = null!;
    [Authored] private GameObject m_RootGold = null!;
    [Authored] private Text m_TextGold = null!;
    [Authored] private ItemIconSpriteSetting m_ItemIconSpriteSettingBackground = null!;
    [Authored] private Color m_ColorEnableDrip;
    [Authored] private Color m_ColorDisableDrip;
    [Authored] private Color m_ColorEnoughGold;
    [Authored] private Color m_ColorInsufficientGold;

    private GraphicColors m_Colors = null!;
    /// <summary>
    /// Made by the first Show, because the folder of the picture depends on the kind of the drip.
    /// It is kept for later drips, so one cell must get drips of a single kind.
    /// </summary>
    private LoadedPicture? m_Picture;
    private DripPlace? m_Place;
    private DripModel m_Model = null!;

    /// <summary>Nothing as long as it hasn't come.</summary>
    public DripWork? work => m_Place?.work;

    public void Setup(DripPlace place, DripModel model)
    {
        (m_Place, m_Model) = (place, model);

        // Only cells that wait for their drip look for it in every frame.
        Enabled = work is null;
        if (work is not null)
        {
            Show(work);
            m_ShowAnimation.Skip();
        }
        else
        {
            m_ShowAnimation.Stop();
        }
    }

    /// <summary>Pale while its drip is being dragged.</summary>
    public void SetDraggingMode(bool enable) => m_Colors.SetOpacity(enable ? 0.5f : 1);

    /// <summary>Monsters and items have their pictures in different places.</summary>
    internal static LoadedPicture CreatePicture(DripWork work, RawImage image) =>
        new(image, work is MonsterDripWork ? TextureLoader.TextureKind.IconMonsters : TextureLoader.TextureKind.IconItems);

    protected override void OnCreate() => m_Colors = new GraphicColors([m_ImageBackground, m_RawImageIcon, m_TextName], m_Veil);

    protected override void OnUpdate()
    {
        if (work is not null)
        {
            // Ends the waiting. Otherwise the cell would be drawn and its animation begun anew in
            // every frame.
            Enabled = false;
            Show(work);
            m_ShowAnimation.Begin(false);
        }
    }

    private static string Write(int value) => value.ToString(CultureInfo.InvariantCulture);

    private void Show(DripWork drip)
    {
        // Null for a monster's drip: the gold is hidden then, the orb slots are set to 0, and the
        // background keeps its sprite.
        ItemDripWork? item = drip as ItemDripWork;
        m_Model.AddShowedItem(drip);
        m_Colors.SetBrightness(m_Model.CanDrip(drip) ? 1 : 0.5f);
        m_IsNewImage.SetActive(drip.isNew);
        m_TextName.Content = TextTag.Replace(m_TextName, drip.name);
        m_TextCurrentCount.Content = Write(drip.count);
        // With 5 required, a count of 5 gets the enabled colour and 4 the disabled one. A
        // requirement of 0 counts as not met, whatever was gathered.
        m_TextCurrentCount.Color = m_Model.HasCountForDrip(drip) ? m_ColorEnableDrip : m_ColorDisableDrip;
        m_TextRequireEnegey.Content = Write(drip.requiredEnergy1);
        m_RootGold.SetActive(item is not null);
        m_TextGold.Content = Write(item?.useGold ?? 0);
        m_TextGold.Color = m_Model.HasGoldForDrip(drip) ? m_ColorEnoughGold : m_ColorInsufficientGold;
        ItemUtilities.SetOrbSlots(m_ImageOrbSlot, item?.orbSlot ?? 0);
        if (item is not null)
        {
            m_ItemIconSpriteSettingBackground.SetSprite(m_ImageBackground, item.iconType);
        }

        m_Picture ??= Owns(CreatePicture(drip, m_RawImageIcon));
        m_Picture.Show(drip.textureName);
    }
}
