using App.General;
using App.Work;
using Engine;

namespace App.UI;

/// <summary>An item on its way from a list or a pocket to where it is dropped.</summary>
public sealed class DraggableItemIcon : DraggableObject
{
    [Authored] private RawImage m_RawImageIcon = null!;
    [Authored] private Text m_TextName = null!;
    [Authored] private Image m_ImageBackground = null!;
    [Authored] private ItemIconSpriteSetting m_ItemIconSpriteSettingBackground = null!;

    private LoadedPicture m_Picture = null!;

    /// <summary>The icon that it comes from.</summary>
    public IItemIcon? originalItemIcon { get; private set; }

    /// <summary>What was picked up. The icon may show something else by now.</summary>
    public ItemWork? itemWork { get; private set; }

    public override void InitializeObject(GameObject go)
    {
        originalItemIcon = go.GetComponentInChildren<IItemIcon>();
        originalItemIcon?.SetDraggingMode(true);
        itemWork = originalItemIcon?.itemWork;
        m_TextName.Content = TextTag.Replace(m_TextName, itemWork?.name ?? "");
        m_ItemIconSpriteSettingBackground.SetSprite(m_ImageBackground, itemWork?.iconType ?? IconType.None);
        m_Picture.Show(itemWork?.textureName ?? "");
    }

    public override void FinalizeObject()
    {
        m_Picture.Clear();
        if (originalItemIcon is Component { IsDestroyed: false })
        {
            originalItemIcon.SetDraggingMode(false);
        }

        originalItemIcon = null;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        m_Picture = Owns(new LoadedPicture(m_RawImageIcon, TextureLoader.TextureKind.IconItems));
    }
}
