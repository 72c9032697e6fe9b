/*
 * Creates the two log managers in the foreground layer of the UI along with this component, and
 * destroys them with it.
 */
using App.UI;
using Engine;
using Fwk.Core;
using Fwk.Graphics;

namespace App.Field;

/// <summary>Keeps the lines about gains and events before the map, on whatever screen.</summary>
public sealed class UIInitializer : Component
{
    [Authored] private GameObject? m_AcquisitionLogManagerPrefab;
    [Authored] private GameObject? m_InformationLogManagerPrefab;

    private AcquisitionLogManager? m_AcquisitionLogManager;
    private InformationLogManager? m_InformationLogManager;

    protected override void OnCreate()
    {
        // Both hang under UIRoot.Foreground and not under this object, so they wouldn't go with it
        // by themselves; the references are kept for OnDestroy.
        m_AcquisitionLogManager = Utilities.InstantiateUI<AcquisitionLogManager>(m_AcquisitionLogManagerPrefab, UIRoot.Foreground);
        m_InformationLogManager = Utilities.InstantiateUI<InformationLogManager>(m_InformationLogManagerPrefab, UIRoot.Foreground);
    }

    protected override void OnDestroy()
    {
        // Taken down in the reverse order of their creation.
        Utilities.SafeDestroy(ref m_InformationLogManager);
        Utilities.SafeDestroy(ref m_AcquisitionLogManager);
    }
}
