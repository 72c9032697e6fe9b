/*
 * Collects log entries from the creation of the singleton to its end and lists those whose kind is
 * switched on. HandleLog stores each entry, shown or not; MakeCurrentLogList filters the store
 * into m_CurrentLogArray and fills the rows from it. A new entry, a turned switch, a reset and
 * SetDisplay each end in that method, which returns without work while m_Root is inactive.
 */
using System.Collections.Generic;
using Engine;
using Fwk.Core;
using Fwk.Graphics.UI;

namespace Fwk.DebugSystem.UIConsole;

/// <summary>Keeps the log from its own first moment on, and lists it: the newest entry is always in view.</summary>
public sealed partial class Manager : SingletonBehaviour<Manager>
{
    [Authored] private Transform m_Root = null!;
    [Authored] private Toggle m_ToggleError = null!;
    [Authored] private Toggle m_ToggleAssert = null!;
    [Authored] private Toggle m_ToggleWarning = null!;
    [Authored] private Toggle m_ToggleLog = null!;
    [Authored] private Toggle m_ToggleException = null!;
    [Authored] private ScrollRect m_ScrollRect = null!;
    [Authored] private WrapContent m_WrapContent = null!;

    private readonly List<Entry> m_AllLogList = new(1024);
    private Entry[] m_CurrentLogArray = [];
    private LogTypeFlag m_LogTypeFlag = LogTypeFlag.All;

    /// <summary>The entries that the switches let through, in the order in which they came.</summary>
    public static Entry[] Pickup(List<Entry> logList, LogTypeFlag flag) => [.. logList.FindAll(entry => (entry.type & flag) != 0)];

    public void SetDisplay(bool value)
    {
        // The root must be active first; otherwise the next call would do nothing, and entries
        // logged while the console was hidden would be missing.
        m_Root.GameObject.SetActive(value);
        MakeCurrentLogList();
    }

    /// <summary>
    /// Changes only the mask; the rows follow with MakeCurrentLogList, which Bind calls right
    /// after. From All (31), switching Warning (4) off leaves 27.
    /// </summary>
    public void ChangeLogTypeFlag(bool value, LogTypeFlag flag) => m_LogTypeFlag = value ? m_LogTypeFlag | flag : m_LogTypeFlag & ~flag;

    public void OnClickReset()
    {
        m_AllLogList.Clear();
        MakeCurrentLogList();
    }

    protected override void OnCreateSingleton()
    {
        m_Root.GameObject.SetActive(false);
        Bind(m_ToggleError, LogTypeFlag.Error);
        Bind(m_ToggleAssert, LogTypeFlag.Assert);
        Bind(m_ToggleWarning, LogTypeFlag.Warning);
        Bind(m_ToggleLog, LogTypeFlag.Log);
        Bind(m_ToggleException, LogTypeFlag.Exception);
        EngineHost.Current.Logged += HandleLog;
    }

    /// <summary>
    /// Without this the host's event would go on calling a destroyed console and keep it in memory.
    /// </summary>
    protected override void OnDestroySingleton() => EngineHost.Current.Logged -= HandleLog;

    private void Bind(Toggle toggle, LogTypeFlag flag) => toggle.OnValueChanged.AddListener(value =>
    {
        ChangeLogTypeFlag(value, flag);
        MakeCurrentLogList();
    });

    private void HandleLog(LogEntry entry)
    {
        m_AllLogList.Add(Entry.Of(entry));
        MakeCurrentLogList();
    }

    /// <summary>Costs nothing while nobody looks.</summary>
    private void MakeCurrentLogList()
    {
        if (m_Root.GameObject.IsActive)
        {
            m_CurrentLogArray = Pickup(m_AllLogList, m_LogTypeFlag);
            m_WrapContent.Show<ListItem>(m_CurrentLogArray.Length, (item, index) => item.Setup(m_CurrentLogArray[index]));
            // 0 is the lower end, where the newest entry stands. Content that fits into the
            // viewport has nothing to scroll and is kept at the top with 1.
            m_ScrollRect.VerticalNormalizedPosition = m_ScrollRect.Content!.Rect.Size.Y > m_ScrollRect.Viewport!.Rect.Size.Y ? 0 : 1;
        }
    }
}
