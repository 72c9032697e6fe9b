using System;
using System.Globalization;
using Engine;

namespace App.Work;

/// <summary>A setting that is kept on the device under its key.</summary>
internal abstract class Setting(string key)
{
    protected string key { get; } = key;

    public abstract void Load(Preferences preferences);

    public abstract void Save(Preferences preferences);

    /// <summary>Back to what a new player has; what is kept stays.</summary>
    public abstract void Clear();

    public void Delete(Preferences preferences) => preferences.DeleteKey(key);
}

/// <summary>The value of a setting. A key that is missing may read otherwise than a new player's value.</summary>
internal abstract class Setting<T> : Setting
{
    private readonly T m_Cleared;
    private readonly T m_Missing;
    private T m_Value;
    private bool m_IsCleared = true;

    protected Setting(string key, T cleared, T missing)
        : base(key)
    {
        m_Cleared = cleared;
        m_Missing = missing;
        m_Value = cleared;
    }

    public T value
    {
        get => m_Value;
        set
        {
            m_Value = value;
            m_IsCleared = false;
        }
    }

    public override void Load(Preferences preferences) => value = Read(preferences, m_Missing);

    /// <summary>What <see cref="Clear"/> has left takes no saved value's place: after a reset, screens that close still save.</summary>
    public override void Save(Preferences preferences)
    {
        if (!m_IsCleared || !preferences.HasKey(key))
        {
            Write(preferences);
        }
    }

    public override void Clear()
    {
        m_Value = m_Cleared;
        m_IsCleared = true;
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{key}[{value}]");

    protected abstract T Read(Preferences preferences, T missing);

    protected abstract void Write(Preferences preferences);
}

/// <summary>A whole number.</summary>
internal sealed class IntSetting(string key, int cleared, int missing) : Setting<int>(key, cleared, missing)
{
    public IntSetting(string key, int cleared)
        : this(key, cleared, cleared)
    {
    }

    protected override void Write(Preferences preferences) => preferences.SetInt(key, value);

    protected override int Read(Preferences preferences, int missing) => preferences.GetInt(key, missing);
}

/// <summary>A switch, kept as 1 or 0.</summary>
internal sealed class BoolSetting(string key, bool cleared, bool missing) : Setting<bool>(key, cleared, missing)
{
    public BoolSetting(string key, bool cleared)
        : this(key, cleared, cleared)
    {
    }

    protected override void Write(Preferences preferences) => preferences.SetInt(key, value ? 1 : 0);

    protected override bool Read(Preferences preferences, bool missing) => preferences.GetInt(key, missing ? 1 : 0) != 0;
}

/// <summary>A fraction, such as a volume.</summary>
internal sealed class FloatSetting(string key, float cleared) : Setting<float>(key, cleared, cleared)
{
    protected override void Write(Preferences preferences) => preferences.SetFloat(key, value);

    protected override float Read(Preferences preferences, float missing) => preferences.GetFloat(key, missing);
}

/// <summary>A text.</summary>
internal sealed class StringSetting(string key, string cleared) : Setting<string>(key, cleared, cleared)
{
    protected override void Write(Preferences preferences) => preferences.SetString(key, value);

    protected override string Read(Preferences preferences, string missing) => preferences.GetString(key, missing);
}

/// <summary>A date with its time of day, kept as the same text in every country; one that can't be read is the first of all days.</summary>
internal sealed class DateSetting(string key) : Setting<DateTime>(key, DateTime.MinValue, DateTime.MinValue)
{
    private const string Format = "yyyy/MM/dd HH:mm:ss";

    public static string ToText(DateTime date) => date.ToString(Format, CultureInfo.InvariantCulture);

    public override string ToString() => $"{key}[{ToText(value)}]";

    protected override void Write(Preferences preferences) => preferences.SetString(key, ToText(value));

    protected override DateTime Read(Preferences preferences, DateTime missing) =>
        DateTime.TryParseExact(preferences.GetString(key), Format, CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime date) ? date : missing;
}
