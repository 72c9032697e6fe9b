/*
 * Runs the two steps of choosing a skin, first the body and then the colour, and dresses the
 * character in each skin as it is tried. Setup connects the view's events to this class and opens
 * the body list, so model and view must be ready by then. A tap goes through Try, which changes
 * the model's selected skin, the credits, the character and the music together. Finish sends the
 * choice to the server if it differs from what is worn, and a refusal leads back to the colours.
 * The mode decides what the decide and back buttons do.
 */
using System;
using App.Field.Models;
using App.Field.Objects;
using App.General;
using App.Work;
using Fwk.Core;
using Fwk.Scene;

namespace App.Sequence.SkinSelection;

/// <summary>Lets the character wear whatever is tried, with its music. He leaves in what the server knows of.</summary>
public sealed class Controller : AvatarController
{
    private Model m_Model = null!;
    private View m_View = null!;
    private Mode m_Mode;

    public enum Mode
    {
        BodySelector = 0,
        ColorSelector = 1,
        Finish = 2,
    }

    public Action? onBack { private get; set; }

    public void Setup(Model model, View view)
    {
        (m_Model, m_View) = (model, view);
        view.onClickBack = OnClickBack;
        view.onClickDecide = OnClickDecide;
        view.onDragView = subCamera.OnDragToPivotRotation;
        view.scrollListBody.onSkinEquipped = OnBodySkinEquipped;
        // A tap on what is already selected gives false and changes nothing; otherwise Try runs
        // and gives true.
        view.scrollListBody.onSkinSelected = skin => !OnBodySkinEquipped(skin) && Try(skin);
        view.scrollListColor.onSkinEquipped = OnColorSkinEquipped;
        view.scrollListColor.onSkinSelected = skin => !OnColorSkinEquipped(skin) && Try(skin);
        view.SetupBodySkinList();
    }

    protected override void OnDestroy()
    {
        // An accepted change has already made the selected skin the worn one, so isUnchanged holds
        // and nothing is undone. A skin that was only tried is replaced by the worn one. The
        // pattern also covers a screen that is destroyed before Setup, when the model is still
        // null.
        if (m_Model is { ready: true, isUnchanged: false } && m_Model.playerWork.skinWork is { } worn)
        {
            Wear(worn);
        }

        CharacterModelManager.instance?.DestroyUnused();
        FieldMusic.Play(UserData.instance.fieldBGMSoundId);
        base.OnDestroy();
    }

    /// <summary>
    /// Compares the colour group, not the skin, so the body stays marked whichever of its colours
    /// is being tried.
    /// </summary>
    private bool OnBodySkinEquipped(SkinWork skin) => skin.colorGroupId == m_Model.selected.colorGroupId;

    private bool OnColorSkinEquipped(SkinWork skin) => skin.skinId == m_Model.selected.skinId;

    private bool Try(SkinWork skin)
    {
        m_Model.selected = skin;
        m_View.SetInformation(skin);
        Wear(skin);
        FieldMusic.Play(skin.fieldBgmId);
        return true;
    }

    /// <summary>The character stays who he is, and where.</summary>
    private void Wear(SkinWork skin)
    {
        if (PlayerStage.character is { } character)
        {
            PlayerWork player = m_Model.playerWork;
            CharacterObjectManager.instance!.Activate(player.uniqId, player.name, skin.prefabId, character.position);
        }
    }

    private void OnClickDecide()
    {
        if (m_Mode == Mode.BodySelector)
        {
            SelectColor();
        }
        else if (m_Mode == Mode.ColorSelector)
        {
            Finish();
        }
    }

    private void SelectColor()
    {
        m_Mode = Mode.ColorSelector;
        // Makes the back key return to the bodies instead of leaving. Finish removes this entry,
        // so Refuse has to come through here again to restore it.
        BackKey.instance?.Push(m_View.GameObject, _ => OnBack());
        m_View.SetupColorSkinList();
    }

    private void Finish()
    {
        // In this mode neither deciding nor going back does anything, so a second tap can't send
        // the change twice.
        m_Mode = Mode.Finish;
        BackKey.instance?.Remove(m_View.GameObject);
        if (m_Model.isUnchanged)
        {
            PlayerCreation.Model.UpdateSaveData(m_Model.selected);
            onBack.Call();
            return;
        }

        // Held while the server is asked; both outcomes release it before they go on.
        IDisposable backKey = Owns(BackKey.Hold());
        m_Model.ChangeSkin(
            () =>
            {
                backKey.Dispose();
                onBack.Call();
            },
            () =>
            {
                backKey.Dispose();
                PlayerCreation.View.OnInvalidName(Refuse);
            });
    }

    /// <summary>Back to the colours, in what was worn before.</summary>
    private void Refuse()
    {
        if (!IsDestroyed && m_Model.playerWork.skinWork is { } worn)
        {
            // Has to precede SelectColor, because the colour list is built from the colour group
            // of the selected skin.
            Try(worn);
            SelectColor();
        }
    }

    private void OnClickBack()
    {
        // The button on the screen doesn't pass through the back key, so the entry pushed for the
        // colour step is taken away here.
        BackKey.instance?.Remove(m_View.GameObject);
        OnBack();
    }

    private void OnBack()
    {
        if (m_Mode == Mode.ColorSelector)
        {
            m_Mode = Mode.BodySelector;
            m_View.SetupBodySkinList();
        }
        else if (m_Mode == Mode.BodySelector)
        {
            onBack.Call();
        }
    }
}
