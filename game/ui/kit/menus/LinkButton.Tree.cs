using System;
using System.Collections;

namespace App.UI;

/// <content>Showing and hiding the buttons below.</content>
public sealed partial class LinkButton
{
    public void Open()
    {
        if (!isReady)
        {
            return;
        }

        Select(null);
        Toggle();
        Refresh();
    }

    /// <summary>Closes all below it, the deepest first, and tells when the last transition has ended.</summary>
    public void Close()
    {
        foreach (LinkButton child in m_Children)
        {
            if (child.m_IsOpened)
            {
                child.interactableLink = true;
            }
        }

        Close(Refresh);
        StartRoutine(WaitForChildren());
    }

    private void Toggle()
    {
        if (!isRoot)
        {
            return;
        }

        if (isAnyOpened)
        {
            Close();
            return;
        }

        foreach (LinkButton sibling in m_Parent?.m_Children ?? [])
        {
            if (sibling.m_IsOpened)
            {
                sibling.Close();
            }
        }

        ShowChildren(true, Refresh);
    }

    private void Close(Action onFinish)
    {
        LinkButton[] opened = Array.FindAll(m_Children, static child => child.m_IsOpened);
        Action hide = Countdown(opened.Length, () =>
        {
            // Meanwhile the player may have opened another branch.
            if (Array.Exists(m_Children, static child => child.isAnyOpened))
            {
                Close(onFinish);
            }
            else
            {
                ShowChildren(false, onFinish);
            }
        });
        foreach (LinkButton child in opened)
        {
            child.Close(hide);
        }
    }

    private void ShowChildren(bool isOpened, Action onFinish)
    {
        Action done = Countdown(m_Children.Length, onFinish);
        foreach (LinkButton child in m_Children)
        {
            child.Show(isOpened, done);
        }
    }

    private void Show(bool isOpened, Action onFinish)
    {
        if (isOpened == m_IsOpened)
        {
            onFinish();
            return;
        }

        m_IsOpened = isOpened;
        if (isOpened)
        {
            Refresh();
        }
        else
        {
            // While it moves away it doesn't hear the finger leave.
            m_IsPointerInside = false;
        }

        m_OnOpenCloseChanged.Invoke(this, isOpened, () =>
        {
            onFinish();
            if (!m_IsOpened)
            {
                Refresh();
            }
        });
    }

    /// <summary>An action that calls another when it was called often enough; at once when there is nothing to count.</summary>
    private static Action Countdown(int count, Action onFinish)
    {
        if (count == 0)
        {
            onFinish();
        }

        return () =>
        {
            if (--count == 0)
            {
                onFinish();
            }
        };
    }

    private IEnumerator WaitForChildren()
    {
        while (Array.Exists(m_Children, static child => child.isPointerGuard))
        {
            yield return null;
        }

        m_OnClosedAllEvent.Invoke(this);
    }
}
