using System;

namespace Engine.Native;

/// <summary>No window could be opened; the message is one line that says why and what to do.</summary>
public sealed class WindowFailure(string message) : Exception(message);
