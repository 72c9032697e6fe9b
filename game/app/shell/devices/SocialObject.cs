using System;
using Engine;
using Fwk.Core;

/// <summary>Posts pictures to the service where players show them.</summary>
public sealed class SocialObject : Component
{
    private string m_Session = "";

    public Action<string>? onLoginComplete { get; set; }

    public Action<string>? onLoginFailed { get; set; }

    /// <summary>Gets the id of what was posted.</summary>
    public Action<string>? onPostComplete { get; set; }

    public Action<string>? onPostFailed { get; set; }

    private static ISocial Social => EngineHost.Current.Devices.Social;

    public void Login() => Social.Login((session, error) =>
    {
        m_Session = session ?? m_Session;
        Answer(session, onLoginComplete, error, onLoginFailed);
    });

    /// <summary>Answers that are still to come aren't told any more.</summary>
    public void Logout()
    {
        m_Session = "";
        (onLoginComplete, onLoginFailed, onPostComplete, onPostFailed) = (null, null, null, null);
        Social.Logout();
    }

    /// <summary>Whether somebody is logged in.</summary>
    public bool Session()
    {
        m_Session = Social.Session;
        return m_Session.Length > 0;
    }

    /// <param name="text">What is said.</param>
    /// <param name="hashtags">What it can be found by.</param>
    /// <param name="imageUri1">The path of a picture, or none.</param>
    /// <param name="imageUri2">The path of another one, or none.</param>
    public void Post(string text, string[] hashtags, string? imageUri1, string? imageUri2) => Social.Post(
        m_Session, text, hashtags, ToUri(imageUri1), ToUri(imageUri2),
        (postId, error) => Answer(postId, onPostComplete, error, onPostFailed));

    private static string? ToUri(string? path) => path is null ? null : "file://" + path;

    private void Answer(string? result, Action<string>? onComplete, string? error, Action<string>? onFailed)
    {
        if (IsDestroyed)
        {
            return;
        }

        if (result is not null)
        {
            onComplete.Call(result);
        }
        else
        {
            onFailed.Call(error ?? "");
        }
    }
}
