using System.Globalization;
using App.General;
using App.Work;
using Engine;

namespace App.UI;

/// <summary>What is in one of the player's pockets.</summary>
public sealed class PocketIcon : Component, IItemIcon
{
    [Authored] private RawImage m_RawImageIcon = null!;
    [Authored] private Text m_TextName = null!;
    [Authored] private Text m_TextDescription = null!;

    /// <summary>By the kind of item; what lies below it shows when there is none.</summary>
    [Authored] private Image m_ImageBackground = null!;

    /// <summary>Shows in an empty pocket.</summary>
    [Authored] private GameObject m_EmptyMark = null!;
    [Authored] private CanvasGroup m_CanvasGroup = null!;
    [Authored] private ItemIconSpriteSetting m_ItemIconSpriteSettingBackground = null!;

    private LoadedPicture m_Picture = null!;
    private DisplayType m_DisplayType;

    public enum DisplayType
    {
        None,

        /// <summary>How many pieces are left.</summary>
        Count,

        /// <summary>How many pieces are in it, and how many can be.</summary>
        LimitCount,
    }

    public ItemWork? itemWork { get; private set; }

    /// <summary>Without an item the pocket is empty.</summary>
    public void Setup(ItemWork? itemWork, DisplayType displayType)
    {
        (this.itemWork, m_DisplayType) = (itemWork, displayType);
        m_TextName.Content = TextTag.Replace(m_TextName, itemWork?.name ?? "");
        m_Picture.Show(itemWork?.textureName ?? "");
        m_EmptyMark.SetActive(itemWork is null);
        Refresh();
    }

    /// <summary>Shows how many pieces there are now.</summary>
    public void Refresh()
    {
        int count = itemWork?.pocketCount ?? 0;
        string text = itemWork is null ? "" : m_DisplayType switch
        {
            DisplayType.Count => ItemUtilities.GetCountText(count),
            DisplayType.LimitCount => string.Create(CultureInfo.InvariantCulture, $"{(count > 0 ? count : "<color=#C44A39FF>0</color>")}/{itemWork.pocketLimitCount}"),
            _ => "",
        };
        m_TextDescription.Content = TextTag.Replace(m_TextDescription, text);
        m_ItemIconSpriteSettingBackground.SetSprite(m_ImageBackground, itemWork?.iconType ?? IconType.None);
        SetDraggingMode(false);
    }

    /// <summary>Pale as well when there is nothing left to use.</summary>
    public void SetDraggingMode(bool enable) =>
        m_CanvasGroup.Alpha = enable || (m_DisplayType == DisplayType.Count && itemWork is { pocketCount: 0 }) ? 0.5f : 1;

    protected override void OnCreate() => m_Picture = Owns(new LoadedPicture(m_RawImageIcon, TextureLoader.TextureKind.IconItems));
}
