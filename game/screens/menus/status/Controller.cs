/*
 * Switches the status screen between its panel and a free preview of the character, and sends
 * changed names to the server. Setup connects the view's events to the handlers here, and the mode
 * decides which of them act: drags and greetings count only in the preview. Going back from the
 * preview returns to the panel, and from the panel it leaves the screen. Each switch also gives
 * the camera new goals to move to.
 */
using System;
using System.Numerics;
using Engine;
using Fwk.Core;
using Fwk.Scene;

namespace App.Sequence.PlayerStatus;

/// <summary>Leads the camera to the player's character. In the preview nothing stands before him: he can be looked at from all sides, and greets.</summary>
public sealed class Controller : AvatarController
{
    private const int Appeals = 3;

    [Authored] private Setting m_StatusSetting = new();
    [Authored] private Setting m_PreviewSetting = new();

    private Model m_Model = null!;
    private View m_View = null!;
    private int m_MotionIndex;
    private Mode m_Mode;

    public enum Mode
    {
        Status = 0,
        Preview = 1,
    }

    public Action? onClickBack { private get; set; }

    public void Setup(Model model, View view)
    {
        (m_Model, m_View) = (model, view);
        view.onClickBack = OnClickBack;
        view.onClickPreview = OnClickPreview;
        view.onDragView = OnDragView;
        view.onPointerClickTouchArea = OnPointerClickTouchArea;
        view.onEndEditName = OnEndEditName;
    }

    public void OnClickBack()
    {
        // Removes the entry that OnClickPreview pushed, since this button bypasses the back key.
        // OnBack is kept apart for the key's own handler.
        BackKey.instance?.Remove(m_View.GameObject);
        OnBack();
    }

    public void OnBack()
    {
        if (m_Mode == Mode.Status)
        {
            onClickBack.Call();
            return;
        }

        m_Mode = Mode.Status;
        m_View.OpenStatus();
        MoveCamera(m_StatusSetting);
    }

    public void OnClickPreview()
    {
        // Keeps a second tap in the preview from pushing another back key entry.
        if (m_Mode == Mode.Status)
        {
            m_Mode = Mode.Preview;
            BackKey.instance?.Push(m_View.GameObject, _ => OnBack());
            m_View.CloseStatus();
            MoveCamera(m_PreviewSetting);
        }
    }

    public void OnDragView(PointerEventData data)
    {
        if (m_Mode == Mode.Preview)
        {
            subCamera.OnDragToPivotRotation(data);
        }
    }

    /// <summary>The character greets, each time in another way.</summary>
    public void OnPointerClickTouchArea()
    {
        if (m_Mode == Mode.Preview)
        {
            // Motions are numbered from 1 while the index runs from 0 to 2, so taps give 1, 2, 3
            // and then 1 again. The index moves on even when no character is there.
            PlayerStage.character?.SetViewAppeal(m_MotionIndex + 1);
            m_MotionIndex = (m_MotionIndex + 1) % Appeals;
        }
    }

    public void OnEndEditName(string inputName, bool wasCanceled)
    {
        // Nothing is sent for an empty or abandoned entry; the field gets the present name back.
        if (inputName.Length == 0 || wasCanceled)
        {
            m_View.SetName(m_Model.playerWork.name);
            return;
        }

        // Whoever came back from another screen meanwhile would tell the servers the old name again.
        IDisposable backKey = Owns(BackKey.Hold());
        Action releaseTouches = m_View.HoldTouches();
        m_Model.ChangeName(inputName, EndChange, () =>
        {
            // The holds are released before the notice is raised, so a refusal can't leave the
            // screen locked.
            EndChange();
            PlayerCreation.View.OnInvalidName(() =>
            {
                // The player may have left meanwhile.
                if (!IsDestroyed)
                {
                    // The model takes over a new name only on success, so this is still the old
                    // one.
                    m_View.SetName(m_Model.playerWork.name);
                }
            });
        });

        void EndChange()
        {
            backKey.Dispose();
            releaseTouches();
        }
    }

    private void MoveCamera(Setting setting)
    {
        // Sets goals only; the camera glides there over the next frames. With a smoothing of 5, a
        // frame of 0.02 seconds covers a tenth of the remaining way.
        subCamera.SetPivotAmount(setting.PivotPosition);
        subCamera.SetViewpointAmount(setting.ViewpointPosition);
    }

    /// <summary>From where the character is looked at.</summary>
    private sealed class Setting
    {
        [Authored] public Vector3 PivotPosition;
        [Authored] public Vector3 ViewpointPosition;
    }
}
