/*
 * Keeps a text component filled with the client text of one id, its tags replaced. While enabled
 * it listens to LocalizeManager, so changed texts arrive without a call from outside. The id
 * setter, OnStart and a later enabling lead to the same private OnLocalize.
 */
using Engine;

namespace App.UI;

/// <summary>Shows one client text in the text component beside it.</summary>
public sealed class Localize : Component
{
    [Authored] private string m_Id = "";
    private Text? m_Text;
    private bool m_Started;

    public string id
    {
        set
        {
            if (m_Id != value)
            {
                m_Id = value;
                OnLocalize();
            }
        }
    }

    public string value
    {
        set
        {
            // Fetched here as well, for a value that is set before OnCreate has run.
            m_Text ??= GetComponent<Text>();
            if (m_Text is not null)
            {
                m_Text.Content = value;
            }
        }
    }

    public void OnLocalize()
    {
        // Without a manager the component keeps the text it has.
        if (LocalizeManager.instance is { } manager)
        {
            OnLocalize(manager);
        }
    }

    protected override void OnCreate() => m_Text = GetComponent<Text>();

    protected override void OnEnable()
    {
        LocalizeManager.instance?.onLocalize.AddListener(OnLocalize);
        // Changes raised while disabled were missed, so enabling again refreshes; the first time,
        // OnStart does it.
        if (m_Started)
        {
            OnLocalize();
        }
    }

    protected override void OnStart()
    {
        m_Started = true;
        OnLocalize();
    }

    protected override void OnDisable() => LocalizeManager.instance?.onLocalize.RemoveListener(OnLocalize);

    private void OnLocalize(LocalizeManager manager) => value = TextTag.Replace(m_Text, manager.GetClientText(m_Id));
}
