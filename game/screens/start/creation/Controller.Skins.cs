/*
 * Answers the two skin lists and swaps the character on the stage. A tap on a skin that isn't
 * chosen yet goes through Select, which releases the old character, stores the new id and calls
 * Show; the returned bool says whether the choice changed.
 */
using System.Numerics;
using App.Field.Objects;
using App.General;
using App.Work;

namespace App.Sequence.PlayerCreation;

/// <content>What the two lists ask and tell: who has the frame, and who was tapped.</content>
public sealed partial class Controller
{
    /// <summary>
    /// Compares groups, not ids, so a body stays marked when another of its colours is chosen.
    /// </summary>
    private bool OnBodySkinEquipped(SkinWork skin) => skin.colorGroupId == m_Model.GetSelectedSkinWork()?.colorGroupId;

    private bool OnBodySkinSelected(SkinWork skin) => !OnBodySkinEquipped(skin) && Select(skin);

    private bool OnColorSkinEquipped(SkinWork skin) => skin.skinId == m_Model.selectedSkinId;

    private bool OnColorSkinSelected(SkinWork skin) => !OnColorSkinEquipped(skin) && Select(skin);

    private bool Select(SkinWork skin)
    {
        // Must run before selectedSkinId changes, or the lookup would find the new skin.
        if (m_Model.GetSelectedSkinWork() is { } previous)
        {
            CharacterObjectManager.instance!.Release(previous.skinIdStr);
        }

        m_Model.selectedSkinId = skin.skinId;
        Show(skin);
        return true;
    }

    private void Show(SkinWork skin)
    {
        CharacterObjectManager.instance!.Activate(skin.skinIdStr, skin.name, skin.prefabId, Vector3.Zero);
        // Finds the character through the model, so both selectedSkinId and Activate must come
        // first.
        m_Camera!.SetPivotRotationPositionThreshold(GetSelectedCharacter()!.overhead);
        m_View.SetInformation(skin);
        FieldMusic.Play(skin.fieldBgmId);
    }

    private CharacterObjectController? GetSelectedCharacter() =>
        m_Model.GetSelectedSkinWork() is { } skin ? CharacterObjectManager.instance?.Get(skin.skinIdStr) : null;
}
