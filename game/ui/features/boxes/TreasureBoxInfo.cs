/*
 * Fills in the box's picture, monster, block name and kind from its slot, for TreasureBoxDialog,
 * which calls SetUp before its window opens.
 */
using App.General;
using App.Work;
using Engine;
using Fwk.Graphics.UI;

namespace App.UI;

/// <summary>What is known of a box from outside: its kind, who left it, where.</summary>
public sealed class TreasureBoxInfo : Component
{
    [Authored] private RawImage m_MonsterIcon = null!;
    [Authored] private Image m_TreasureBoxIcon = null!;
    [Authored] private GameObject m_RootTamatebakoBlockName = null!;
    [Authored] private Text m_TamatebakoBlockNameText = null!;
    [Authored] private Text m_TreasureBoxNameText = null!;
    [Authored] private SpriteDictionarySetting m_TreasureBoxSpriteDictionarySetting = null!;

    public void SetUp(TreasureBoxSlotWork? slotWork)
    {
        // Without a slot or a box everything is left as it was, not cleared.
        if (slotWork?.boxWork is not { } box)
        {
            return;
        }

        m_TreasureBoxSpriteDictionarySetting.SetSprite(m_TreasureBoxIcon, box.assetId);
        // Each call with a box creates a picture and registers it with this component through
        // Owns.
        Owns(new LoadedPicture(m_MonsterIcon, TextureLoader.TextureKind.IconMonsters)).Show(box.monsterIconName ?? "");
        // An empty block name hides its whole root, not just the text.
        m_RootTamatebakoBlockName.SetActive(box.blockName.Length > 0);
        m_TamatebakoBlockNameText.Content = TextClip.ClipString(m_TamatebakoBlockNameText, box.blockName, "…");
        m_TreasureBoxNameText.Content = TextTag.Replace(m_TreasureBoxNameText, LocalizeManager.instance?.GetServerText(box.typeTextId) ?? "");
    }
}
