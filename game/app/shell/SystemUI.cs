using Engine;
using Fwk.Core;
using Fwk.Graphics;
using Fwk.Graphics.UI.Animation;
using Fwk.Network;

namespace App.General;

/// <summary>Owns the icon that shows while requests wait for their turn.</summary>
public sealed class SystemUI : SingletonBehaviour<SystemUI>
{
    [Authored] private GameObject m_ConnectingIconPrefab = null!;
    private GameObject? m_ConnectingIcon;
    private bool m_ActiveConnectingIcon;
    private bool m_VisibleConnectingIcon = true;

    /// <summary>Screens that show progress of their own hide the icon.</summary>
    public bool visibleConnectingIcon
    {
        get => m_VisibleConnectingIcon;
        set
        {
            m_VisibleConnectingIcon = value;
            UpdateConnectingIcon();
        }
    }

    protected override void OnStart()
    {
        m_ConnectingIcon = Utilities.InstantiateUI(m_ConnectingIconPrefab, UIRoot.System);
        m_ConnectingIcon?.SetActive(false);
        ConnectionManager.AddListenerOfConnection(SetActiveConnectingIcon);
    }

    protected override void OnDestroySingleton()
    {
        ConnectionManager.RemoveListenerOfConnection(SetActiveConnectingIcon);
        Utilities.SafeDestroy(ref m_ConnectingIcon);
    }

    private void SetActiveConnectingIcon(bool value)
    {
        m_ActiveConnectingIcon = value;
        UpdateConnectingIcon();
    }

    private void UpdateConnectingIcon()
    {
        bool isShown = m_ActiveConnectingIcon && m_VisibleConnectingIcon;
        if (m_ConnectingIcon.IsNull() || m_ConnectingIcon.ActiveSelf == isShown)
        {
            return;
        }

        m_ConnectingIcon.SetActive(isShown);
        if (isShown)
        {
            m_ConnectingIcon.GetComponentsInChildren<TweenAnimation>().ForEach(tween => tween.Begin());
        }
    }
}
