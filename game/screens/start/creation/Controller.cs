/*
 * Runs the creation of a player as a state machine over body, colour and name, driven by the
 * view's callbacks. OnCreate builds camera and stage; Setup needs that camera, wires the view and
 * shows the first skin. OnDecide and OnBack move by m_Mode, and each step arranges the view and
 * the back key. OnYes sends name and skin; a refused name leads back to typing, a created player
 * to onFinish. OnDestroy takes back the changes to the shared main camera and environment.
 */
using System;
using App.Field;
using App.Field.Models;
using App.Field.Objects;
using App.General;
using App.Work;
using Engine;
using Fwk.Core;
using Fwk.Scene;
using Environment = App.Field.Environments.Environment;

namespace App.Sequence.PlayerCreation;

/// <summary>Goes from step to step, and shows who was chosen on a stage of their own.</summary>
public sealed partial class Controller : Component
{
    /// <summary>The greeting of who was chosen.</summary>
    private const int Wave = 1;

    [Authored] private SubCamera m_CameraPrefab = null!;
    [Authored] private GameObject m_StagePrefab = null!;

    private Model m_Model = null!;
    private View m_View = null!;
    private SubCamera? m_Camera;
    private GameObject? m_Stage;
    private Mode m_Mode;

    /// <summary>
    /// The question about the name has no mode of its own: m_Mode stays NameEditor, so a tap on the
    /// name can resume typing without telling the controller.
    /// </summary>
    public enum Mode
    {
        BodySelector,
        ColorSelector,
        NameEditor,
    }

    public Action? onFinish { private get; set; }

    public void Setup(Model model, View view)
    {
        m_Model = model;
        m_View = view;
        view.SetupBodySkinList();
        view.onClickBack = OnBack;
        view.onClickDecide = OnDecide;
        view.onClickNo = SelectColor;
        view.onClickYes = OnYes;
        view.onDragView = m_Camera!.OnDragToPivotRotation;
        view.onEndEditName = OnEndEditName;
        view.scrollListBody.onSkinEquipped = OnBodySkinEquipped;
        view.scrollListBody.onSkinSelected = OnBodySkinSelected;
        view.scrollListColor.onSkinEquipped = OnColorSkinEquipped;
        view.scrollListColor.onSkinSelected = OnColorSkinSelected;

        // The same entry whose id Model.Setup put into selectedSkinId; Show relies on that to find
        // the character.
        SkinWork first = model.GetBodySkinWorkList()[0];
        CharacterObjectManager.instance!.SetDisplayMode(DisplayMode.Display3D);
        Show(first);
        Enabled = true;
    }

    protected override void OnCreate()
    {
        // Stays off until Setup has handed over the model and the view.
        Enabled = false;
        m_Camera = GameObject.Instantiate(m_CameraPrefab);
        m_Stage = GameObject.Instantiate(m_StagePrefab);
        Environment.instance?.DeactivateEffect();
        Environment.instance?.ChangeSceneSetting(EnvironmentType.Daytime);
        MainCamera.instance?.SetMode(MainCamera.Mode.PlayerCreation, true);

        // There is time for it now; later a flight leads down to it.
        MapManager.instance?.KeepPlayerGround();
    }

    protected override void OnDestroy()
    {
        BackKey.instance?.Remove(GameObject);
        CharacterObjectManager.instance?.DestroyAll();
        CharacterModelManager.instance?.DestroyAll();
        MainCamera.instance?.SetMode(MainCamera.Mode.PlayerCreation, false);
        Environment.instance?.ResetSceneSetting();
        Environment.instance?.ActivateEffect();
        Utilities.SafeDestroy(ref m_Stage);
        Utilities.SafeDestroy(ref m_Camera);
    }

    private void OnDecide()
    {
        if (m_Mode == Mode.BodySelector)
        {
            SelectColor();
        }
        else if (m_Mode == Mode.ColorSelector)
        {
            EditName();
            GetSelectedCharacter()?.SetViewAppeal(Wave);
        }
    }

    private void OnBack()
    {
        if (m_Mode == Mode.ColorSelector)
        {
            m_Mode = Mode.BodySelector;
            // Within this screen nothing comes before the bodies, so the key gets no action.
            SetBackKey(null);
            m_View.SetupBodySkinList();
        }
        else if (m_Mode == Mode.NameEditor)
        {
            SelectColor();
        }
    }

    /// <summary>
    /// Reached forward from the bodies, and backward from the name and from a No to the question.
    /// </summary>
    private void SelectColor()
    {
        m_Mode = Mode.ColorSelector;
        SetBackKey(OnBack);
        m_View.SetupColorSkinList();
        // The name step has hidden the credits, so they are filled again here.
        m_View.SetInformation(m_Model.GetSelectedSkinWork()!);
    }

    private void EditName()
    {
        m_Mode = Mode.NameEditor;
        SetBackKey(SelectColor);
        m_View.SetupNameEdit();
    }

    private void OnEndEditName(string inputName, bool wasCanceled)
    {
        if (inputName.Length > 0 && !wasCanceled)
        {
            m_Model.playerName = inputName;
            m_View.SetupFinishCheck();
            GetSelectedCharacter()?.SetViewAppeal(Wave);
            return;
        }

        // Empty or cancelled input puts back the last accepted name, and OnBack leads from
        // NameEditor to the colours.
        m_View.SetName(m_Model.playerName);
        OnBack();
    }

    private void OnYes()
    {
        // No stepping back by key while the request is under way.
        SetBackKey(null);
        m_View.SetupFinished();
        GameWorkUpdater.CreatePlayer(m_Model.playerName, m_Model.selectedSkinId, OnCreated, () => View.OnInvalidName(ForgetName));
    }

    private void ForgetName()
    {
        // Cleared before typing begins again, so a cancelled edit can't bring the refused name
        // back through OnEndEditName.
        m_Model.playerName = "";
        EditName();
    }

    private void OnCreated(string playerId)
    {
        // The answer may arrive after the screen is gone; then nothing is saved and onFinish isn't
        // called.
        if (!IsDestroyed && m_Model.GetSelectedSkinWork() is { } skin)
        {
            CharacterObjectManager.instance?.ChangeUniqId(skin.skinIdStr, playerId);
            Model.UpdateSaveData(skin);
            onFinish.Call();
        }
    }

    /// <summary>One entry at most is the screen's own: what the key does in this step.</summary>
    private void SetBackKey(Action? back)
    {
        BackKey.instance?.Remove(GameObject);
        if (back is not null)
        {
            BackKey.instance?.Push(GameObject, _ => back());
        }
    }
}
