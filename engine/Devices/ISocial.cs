using System;

namespace Engine;

/// <summary>A service where players show each other pictures. Answers come on a later frame: a text, or the error.</summary>
public interface ISocial
{
    /// <summary>Empty while nobody is logged in.</summary>
    string Session { get; }

    /// <summary>Gives the session.</summary>
    void Login(Action<string?, string?> answer);

    void Logout();

    /// <summary>Gives the id of what was posted.</summary>
    void Post(string session, string text, string[] hashtags, string? image1, string? image2, Action<string?, string?> answer);
}
