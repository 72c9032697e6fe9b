using System;
using System.Collections.Generic;
using App.General;
using App.Network.Service;
using App.Network.Service.My;
using App.UI;
using Engine;
using Fwk.Core;

namespace App.Network;

/// <summary>The queue of error dialogs: shows one at a time, and its answer counts for all of its kind.</summary>
public sealed class NetworkWindow : SingletonBehaviour<NetworkWindow>
{
    private List<Request>? m_List;

    /// <summary>Which dialog, and what its button does.</summary>
    public enum Type
    {
        Error = 1,
        Retry = 2,
        Warning = 3,
        Ban = 4,
        Maintenance = 5,
        AppVersion = 6,
        DataVersion = 7,
        PurchaseWalkStone = 8,
        Max = 9,
    }

    /// <summary>The dialogs whose answer is the same.</summary>
    private enum Category
    {
        ReturnTitle = 1,
        Retry = 2,
        Warning = 3,
    }

    /// <summary>A dialog of the queue is open.</summary>
    public bool showWindow { get; private set; }

    /// <summary>Begins to take dialogs, when the game starts.</summary>
    public static void Create() => Reset([]);

    /// <summary>Forgets all dialogs and closes the open one; none is taken until the game starts again.</summary>
    public static new void Destroy()
    {
        Reset(null);
        NetworkErrorWindow.ClearAll();
    }

    /// <param name="errorInfo">What the dialog tells.</param>
    /// <param name="type">Which dialog.</param>
    /// <param name="callback">Runs when a dialog of its kind is answered.</param>
    public static void Entry(BaseRequest.ErrorInfo? errorInfo, Type type, Action? callback)
    {
        if (instance is { m_List: { } list } window)
        {
            list.Add(new Request(errorInfo ?? new BaseRequest.ErrorInfo(null, null, 0, false, null, null), type, callback));
            window.Enabled = true;
        }
    }

    protected override void OnCreateSingleton() => Enabled = false;

    protected override void OnUpdate()
    {
        Enabled = false;
        if (!showWindow && m_List is { Count: > 0 } list)
        {
            showWindow = true;
            ShowWindow(list[0].errorInfo, list[0].type);
        }
    }

    private static void Reset(List<Request>? list)
    {
        if (instance is { } window)
        {
            window.m_List = list;
            window.showWindow = false;
        }
    }

    private static Category GetCategory(Type type) => type switch
    {
        Type.Retry => Category.Retry,
        Type.Warning => Category.Warning,
        _ => Category.ReturnTitle,
    };

    private void ShowWindow(BaseRequest.ErrorInfo error, Type type)
    {
        string? code = error.codeNotification ? error.code : null;
        switch (type)
        {
            case Type.Error:
                NetworkErrorWindow.Show(error.message, code, NetworkErrorWindow.WindowType.ReturnTitle, ReturnTitle);
                break;
            case Type.Retry:
                NetworkErrorWindow.Show(error.message, code, NetworkErrorWindow.WindowType.Retry, () => Close(Category.Retry));
                break;
            case Type.Warning:
                BanWindow.Show(error.message, BanWindow.WindowType.Warning, AcceptWarning);
                break;
            case Type.Ban:
                BanWindow.Show(error.message, BanWindow.WindowType.Ban, ReturnTitle);
                break;
            case Type.Maintenance:
                MaintenanceWindow.Show(error.message, ReturnTitle);
                break;
            case Type.AppVersion:
                NetworkErrorWindow.ShowWithoutCode(error.message, NetworkErrorWindow.WindowType.OK, GetNewVersion);
                break;
            case Type.DataVersion:
                NetworkErrorWindow.ShowWithoutCode(error.message, NetworkErrorWindow.WindowType.ReturnTitle, ReturnTitle);
                break;
            default:
                NetworkErrorWindow.ShowWithoutCode(
                    Texts.Get("ERROR_WALK_STONE_SHOP"), NetworkErrorWindow.WindowType.ReturnTitle, ReturnTitle);
                break;
        }
    }

    private void ReturnTitle()
    {
        Close(Category.ReturnTitle);
        AppManager.instance?.HotReset();
    }

    private void GetNewVersion()
    {
        EngineHost.Current.Devices.Browser.Open(NetworkConfig.GetStoreEndpoint());
        ReturnTitle();
    }

    /// <summary>One answer stands for all requests that were warned; then each is sent again.</summary>
    private void AcceptWarning()
    {
        List<Action?> retries = Take(Category.Warning);
        showWindow = false;
        new MyBanStatus().WarningDelete(() => Run(retries));
    }

    private void Close(Category category)
    {
        showWindow = false;
        Run(Take(category));
    }

    /// <summary>The callbacks may ask for new dialogs, or end the game.</summary>
    private static void Run(List<Action?> callbacks)
    {
        foreach (Action? callback in callbacks)
        {
            Guard.Call(callback.Call);
        }
    }

    private List<Action?> Take(Category category)
    {
        List<Action?> callbacks = [];
        m_List?.RemoveAll(request =>
        {
            bool isTaken = GetCategory(request.type) == category;
            if (isTaken)
            {
                callbacks.Add(request.callback);
            }

            return isTaken;
        });
        Enabled = true;
        return callbacks;
    }

    private sealed record Request(BaseRequest.ErrorInfo errorInfo, Type type, Action? callback);
}
