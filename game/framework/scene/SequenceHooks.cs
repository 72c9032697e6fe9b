using System;
using System.Collections;

namespace Fwk.Scene;

/// <summary>Gives the steps that bring up the scene of a screen.</summary>
public delegate IEnumerator? ChangeSceneEvent(string sequenceName);

/// <summary>Starts the server work that a screen needs; answers whether there is any.</summary>
public delegate bool GetConnectionInformationEvent(string sequenceName, bool forward, Action<object?> onSuccess, Action onFailure);

/// <summary>Gives the path of a screen's template.</summary>
public delegate string GetSequencePrefabPathEvent(string sequenceName);

/// <summary>Answers whether a change of screens is covered by a fade.</summary>
public delegate bool IsFadeEvent(string prevSequenceName, string nextSequenceName);

/// <summary>Hears of a screen that is about to be made.</summary>
public delegate void PreCreateEvent(string sequenceName);

/// <summary>Hears of a screen that is about to be destroyed, by the name of its object.</summary>
public delegate void PreDestoryEvent(string sequenceName);
