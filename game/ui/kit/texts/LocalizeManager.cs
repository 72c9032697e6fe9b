using System.Collections.Generic;
using App.Data;
using Engine;
using Fwk.Core;

namespace App.UI;

/// <summary>Every text the player reads, in the one language of the run: the client's own by name, those of the master data by number.</summary>
public sealed class LocalizeManager : SingletonBehaviour<LocalizeManager>
{
    private const string Japanese = "Japanese";
    private const string NoData = "NO DATA";

    private readonly Dictionary<string, MessageLocal> m_MessageLocalDictionary = [];
    private readonly Dictionary<string, string> m_CurrentDictionary = [];

    [Authored] private string m_Language = Japanese;

    /// <summary>"Japanese"; any other value means English.</summary>
    public string language
    {
        get => m_Language;

        // For the template only: a run keeps its language.
        internal set => m_Language = value;
    }

    public IReadOnlyDictionary<string, string> dictionary => m_CurrentDictionary;

    /// <summary>Raised when the texts have changed.</summary>
    public Event<LocalizeManager> onLocalize { get; } = new();

    public string GetClientText(string id) => m_CurrentDictionary.GetValueOrDefault(id, NoData);

    public bool TryGetClientText(string id, out string text)
    {
        text = GetClientText(id);
        return m_CurrentDictionary.ContainsKey(id);
    }

    public string GetServerText(int id) =>
        Database.instance?.GetMessage(id) is { } message ? Choose(m_Language, message.textJa, message.textEn) : NoData;

    /// <summary>Shows the client texts in the language of the run.</summary>
    public void Setup() => Setup(m_Language);

    /// <summary>Shows the client texts in a language; those of the master data keep the one of the run.</summary>
    public void Setup(string? language)
    {
        m_CurrentDictionary.Clear();
        foreach ((string id, MessageLocal message) in m_MessageLocalDictionary)
        {
            m_CurrentDictionary.Add(id, Choose(language, message.textJa, message.textEn));
        }

        onLocalize.Invoke(this);
    }

    protected override void OnCreateSingleton()
    {
        Guard.Call(() => Loader.LoadFile(m_MessageLocalDictionary), false, this);
        Setup();
    }

    protected override void OnDestroySingleton() => onLocalize.RemoveAllListeners();

    private static string Choose(string? language, string textJa, string textEn) => language == Japanese ? textJa : textEn;
}
