/*
 * Turns down each login and post with the same error, and the session stays empty. Answers are
 * posted to the host, since ISocial promises them on a later frame.
 */
using System;

namespace Engine;

/// <summary>No such service is known to a desktop.</summary>
internal sealed class NoSocial : ISocial
{
    private const string Error = "There is no service to post to.";

    public string Session => "";

    public void Login(Action<string?, string?> answer) => EngineHost.Current.Post(() => answer(null, Error));

    public void Logout()
    {
    }

    public void Post(string session, string text, string[] hashtags, string? image1, string? image2, Action<string?, string?> answer) =>
        EngineHost.Current.Post(() => answer(null, Error));
}
