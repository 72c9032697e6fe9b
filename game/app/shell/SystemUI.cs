/*
 * Shows the connecting icon only while two flags agree: the one that ConnectionManager reports and
 * the one that screens set. Either change ends in UpdateConnectingIcon, which loads the prefab on
 * first need and afterwards only switches the object on or off. The listener is held from start to
 * destruction.
 */
using Engine;
using Fwk.Core;
using Fwk.Graphics;
using Fwk.Graphics.UI.Animation;
using Fwk.Network;
using Fwk.Resource;

namespace App.General;

/// <summary>Owns the icon that shows while requests wait for their turn.</summary>
public sealed class SystemUI : SingletonBehaviour<SystemUI>
{
    private const string ConnectingIconPath = "Prefabs/UI/ConnectingIcon";

    private GameObject? m_ConnectingIcon;
    private bool m_IsIconRequested;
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

    /// <inheritdoc cref="visibleConnectingIcon"/>
    public static void SetVisibleConnectingIcon(bool isVisible)
    {
        // Without an instance the wish is dropped, not kept for later.
        if (instance is { } system)
        {
            system.visibleConnectingIcon = isVisible;
        }
    }

    protected override void OnStart() => ConnectionManager.AddListenerOfConnection(SetActiveConnectingIcon);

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
        if (isShown && !m_IsIconRequested)
        {
            // Made when it is first needed: the start has enough to load.
            m_IsIconRequested = true;
            // The flags may change before the prefab arrives, so the callback asks them again
            // rather than showing the icon outright. It hides the new object first: left active,
            // it would already match isShown below, and its tweens would not be begun.
            Resource.Load<GameObject>(ConnectingIconPath, prefab =>
            {
                m_ConnectingIcon = Utilities.InstantiateUI(prefab, UIRoot.System);
                m_ConnectingIcon?.SetActive(false);
                UpdateConnectingIcon();
            });
        }

        // Nothing to switch before the icon exists; and when its state already fits, returning
        // keeps running tweens from starting over.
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
