/*
 * Shows the id and the picture of an entry, using one loader for monsters and another for skins.
 */
using App.General;
using App.UI;
using Engine;

namespace App.Sequence.Viewer.ActionViewer;

/// <summary>Somebody who acts, in the list.</summary>
public sealed class ActionViewerIcon : EntryCell
{
    [Authored] private RawImage m_ImageIcon = null!;
    [Authored] private Text m_TextId = null!;

    /// <summary>
    /// Both loaders write to the same image, so Show clears the one not needed before the other
    /// shows its picture.
    /// </summary>
    private LoadedPicture m_Monster = null!;
    private LoadedPicture m_Skin = null!;

    protected override void OnCreate()
    {
        m_Monster = Owns(new LoadedPicture(m_ImageIcon, TextureLoader.TextureKind.IconMonsters));
        m_Skin = Owns(new LoadedPicture(m_ImageIcon, TextureLoader.TextureKind.IconSkins));
    }

    protected override void Show(Entry entry)
    {
        // Fits only lists of ActionFileData; any other entry fails at this cast.
        ActionFileData data = (ActionFileData)entry;
        m_TextId.Content = data.idText;
        (data.isPlayer ? m_Monster : m_Skin).Clear();
        (data.isPlayer ? m_Skin : m_Monster).Show(data.iconName);
    }
}
