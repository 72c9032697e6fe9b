using App.Work;
using Engine;
using Fwk.Graphics.UI;

namespace App.UI;

/// <summary>A treasure box on its way to where it is thawed.</summary>
public sealed class DraggableTreasureBoxIcon : DraggableObject
{
    [Authored] private Image m_ImageIcon = null!;
    [Authored] private GameObject m_RootName = null!;
    [Authored] private Text m_TextName = null!;
    [Authored] private SpriteDictionarySetting m_Setting = null!;

    public TreasureBoxSlotWork? treasureBoxSlotWork { get; private set; }

    public override void InitializeObject(GameObject go)
    {
        treasureBoxSlotWork = go.GetComponentInChildren<TreasureBoxIcon>()?.content?.treasureBoxSlotWork;
        TreasureBoxWork? box = treasureBoxSlotWork?.boxWork;
        m_Setting.SetSprite(m_ImageIcon, box?.assetId ?? 0);
        string name = box is null ? "" : box.blockName.Length > 0 ? box.blockName
            : box.monsterTextNameId != 0 ? LocalizeManager.instance?.GetServerText(box.monsterTextNameId) ?? "" : "";
        m_RootName.SetActive(name.Length > 0);
        m_TextName.Content = TextTag.Replace(m_TextName, name);
    }

    /// <summary>The slot stays known: the screen asks for it when the box has landed.</summary>
    public override void FinalizeObject()
    {
    }
}
