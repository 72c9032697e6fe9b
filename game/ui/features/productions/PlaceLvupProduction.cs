/*
 * Holds a celebration back until a monster picture arrives or Patience runs out. OnCreate has the
 * base make the animation, finds its parts, disables the component and starts both timer and load.
 * Show's callback sets the icons and relies on those parts being found already. Once enabled, the
 * base's OnUpdate counts the time to the end.
 */
using System;
using App.General;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI;

namespace App.UI;

/// <summary>Celebrates a place's new level. It begins when the picture of its guest has come.</summary>
public sealed class PlaceLvupProduction : Production
{
    /// <summary>It begins without the picture when that doesn't come at all.</summary>
    private const float Patience = 3;

    [Authored] private SpriteDictionarySetting m_SpriteDictionarySettingPlaceIcon = null!;

    private Image m_ImageIcon = null!;
    private Image m_ImageIconAdd = null!;
    private RawImage m_RawImageMonster = null!;
    private TextureLoader.TextureHandle? m_TextureHandle;

    /// <param name="prefabId">The number of the place's icon.</param>
    /// <param name="onFinish">Runs at the end.</param>
    public static void Show(int prefabId, Action? onFinish) => Load<PlaceLvupProduction>(nameof(PlaceLvupProduction), production =>
    {
        ShowIcon(production.m_ImageIcon);
        ShowIcon(production.m_ImageIconAdd);
        production.Setup(onFinish, "ME_LEVEL_UP");

        void ShowIcon(Image image)
        {
            // When SetSprite returns false the image is hidden.
            image.Enabled = production.m_SpriteDictionarySettingPlaceIcon.SetSprite(image, prefabId);
            image.SetNativeSize();
        }
    });

    protected override void OnCreate()
    {
        base.OnCreate();
        m_ImageIcon = Find<Image>("UpEffect_Tool");
        m_ImageIconAdd = Find<Image>("UpEffect_Tool_Add");
        m_RawImageMonster = Find<RawImage>("UpEffect_Monster01");
        m_RawImageMonster.Enabled = false;
        Enabled = false;
        // Whichever of this timer and OnLoaded comes first begins it; a picture that takes 5
        // seconds still appears, but restarts nothing.
        StartRoutine(this.CallAfterWaitForSeconds(Patience, () => Enabled = true));
        m_TextureHandle = TextureLoader.instance?.Load("MonsterImage_01", TextureLoader.TextureKind.IconMonsterImages, true);
        if (m_TextureHandle is not null)
        {
            m_TextureHandle.onLoaded += OnLoaded;
        }
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // The image lets go of the texture before its handle is unloaded, so it doesn't keep
        // showing a released one.
        m_RawImageMonster.Texture = null;
        TextureLoader.Unload(ref m_TextureHandle);
    }

    /// <summary>
    /// A null texture leaves the image hidden but still begins the production at once.
    /// </summary>
    private void OnLoaded(Texture? texture, Sprite? sprite)
    {
        if (IsDestroyed)
        {
            return;
        }

        m_RawImageMonster.Texture = texture;
        m_RawImageMonster.Enabled = texture is not null;
        Enabled = true;
    }
}
