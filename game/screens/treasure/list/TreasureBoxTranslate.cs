using App.Sound;
using App.Work;
using Engine;
using Fwk.Graphics.UI;

namespace App.Sequence.TreasureBox;

/// <summary>A thawed box on its way to those in hand. Its animation ends it.</summary>
public sealed class TreasureBoxTranslate : Component
{
    [Authored] private SpriteDictionarySetting m_SpriteSetting = null!;
    [Authored] private Image m_Image = null!;

    public void Setup(TreasureBoxWork? boxWork)
    {
        if (boxWork is not null && m_SpriteSetting.SetSprite(m_Image, boxWork.assetId))
        {
            m_Image.SetNativeSize();
        }
    }

    public void EndAnimation() => GameObject.Destroy();

    protected override void OnStart() => SoundManager.instance.Play("SE_TREASURE_CHEST_TARGET");
}
