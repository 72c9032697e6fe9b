using System;
using System.Numerics;
using App.Work;
using Engine;
using Fwk.Graphics;
using Fwk.Scene;

namespace Tests;

/// <summary>Plays from the title to the map like somebody who takes whatever is offered: reads the news, agrees, and walks as the first body under its own name.</summary>
internal static class StartPlayer
{
    private static readonly string[] s_Buttons =
        ["OkButton", "CloseButton", "YesButton", "ToggleTermsOfService", "TogglePrivacyPolicy", "ButtonConfirmation", "ButtonStart", "DecideButton"];

    /// <summary>The game waits for the end of the player's name.</summary>
    public static bool IsNameTyped =>
        Fade.instance is not { isPlaying: true } && GameObject.Find("InputFieldName")?.GetComponent<InputField>() is { IsFocused: true };

    private static string Screen => SequenceManager.instance!.sequenceName;

    /// <summary>From the logo or any later screen of the start; makes a player when there is none.</summary>
    public static void GoToMap(EngineHost host, Action<Func<bool>> stepUntil) => stepUntil(() =>
    {
        if (Screen is not ("" or "Logo" or "Loading" or "Home"))
        {
            Touch(host);
        }

        return Screen == "Home" && Fade.instance is { isPlaying: false };
    });

    /// <summary>To the map as somebody who knows the game: it explains nothing there.</summary>
    public static void GoToFreeMap(EngineHost host, Action<Func<bool>> stepUntil)
    {
        stepUntil(() =>
        {
            Touch(host);
            return Screen is "PlayerCreation" or "Startup";
        });
        UserData.instance.tutorialPhase = TutorialPhase.Finish;
        GoToMap(host, stepUntil);
    }

    /// <summary>Touches what the game waits for, if it waits.</summary>
    public static bool Touch(EngineHost host)
    {
        if (IsNameTyped)
        {
            host.Hit(Key.Enter);
            return true;
        }

        string? wanted = FindWanted();
        if (wanted is not null)
        {
            host.Tap(wanted);
        }

        return wanted is not null;
    }

    /// <summary>What the game waits for, if it waits for a touch.</summary>
    public static string? FindWanted() => Fade.instance is { isPlaying: true } ? null : Array.Find(s_Buttons, IsWanted);

    /// <summary>It can be touched, and that would change something.</summary>
    public static bool IsWanted(string name) => GameObject.Find(name) is { } button && IsWanted(button);

    /// <inheritdoc cref="IsWanted(string)"/>
    public static bool IsWanted(GameObject button)
    {
        if (button.GetComponent<Selectable>() is not { IsInteractable: true } control
            || control is Toggle { IsOn: true })
        {
            return false;
        }

        Vector2 place = Touching.GetPlace(button);
        return HitTest.Find(place)?.GameObject.Transform.IsChildOf(button.Transform) == true;
    }
}
