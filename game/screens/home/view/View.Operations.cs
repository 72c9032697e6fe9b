using System;
using System.Numerics;

namespace App.Sequence.Home;

// What the controller has shown on the small panels.
public sealed partial class View
{
    public Action<int>? onSubMenuChanged { set => m_SubMenu.onSubMenuChanged = value; }

    public Action<bool>? onTopMenuChanged { set => m_TopMenu.onTopMenuChanged = value; }

    public void SetSubMenu(int mode) => m_SubMenu.SetSubMenu(mode);

    public void SetTopMenu(bool opened) => m_TopMenu.SetTopMenu(opened);

    /// <summary>Money, points and walk stones of the main menu.</summary>
    public void SetStatus()
    {
        m_Status.UpdateWalkStone(m_Model!.walkStone);
        m_Status.UpdateVmp(m_Model.vmp);
        m_Status.UpdateGold(m_Model.gold);
    }

    /// <summary>Points pay for remote mode.</summary>
    public void SwitchOnRemoteVmp()
    {
        m_Remote.SwitchOnVmp();
        UpdateRemoteVmp();
    }

    /// <summary>Walk stones pay for remote mode.</summary>
    public void SwitchOnRemoteWalkStone()
    {
        m_Remote.SwitchOnWalkStone();
        UpdateRemoteWalkStone();
    }

    public void UpdateRemoteVmp() => m_Remote.UpdateValue(m_Model!.vmp);

    public void UpdateRemoteWalkStone() => m_Remote.UpdateValue(m_Model!.walkStone);

    public void SetCompassAngle(float angle) => m_Compass.SetAngle(angle);

    public void SetZoomLevel(bool plus, bool minus) => m_ZoomLevel.Set(plus, minus);

    public void SetGyro(bool isOn)
    {
        if (isOn)
        {
            m_Gyro.OnValueSwitchedOn();
        }
        else
        {
            m_Gyro.OnValueSwitchedOff();
        }
    }

    /// <summary>Something has arrived at the main menu's button.</summary>
    public void PlayAnimationOfMainMenuButton() => m_MainMenu.PlayAnimation();

    /// <summary>The point of the ground under the main menu's button.</summary>
    public Vector3 GetWorldPositionOfMainMenuButton() => m_MainMenu.GetWorldPosition();
}
