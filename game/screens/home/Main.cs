/*
 * Frames the map screen: it fetches model and controller, sets them up with the view and is the
 * gate through which the player leaves. Bootstrap puts remembered values into the model,
 * ChangeSequence copies them out on leaving, and Backup hands those copies over for a later
 * Bootstrap. The keys in Backup and Bootstrap must therefore stay the same.
 */
using System.Collections.Generic;
using App.UI;

namespace App.Sequence.Home;

/// <summary>The map to walk on, from which all other screens of play are opened.</summary>
public sealed class Main : ScreenMain<View>
{
    /// <summary>
    /// For these screens the submenu is remembered; for others ChangeSequence keeps 0.
    /// </summary>
    private static readonly HashSet<string> BackupSubMenuEnabledHashSet =
    [
        "EquipmentCustomization", "ItemDrip", "MagicCustomization", "MonsterDictionary", "MonsterDrip", "PlayerStatus", "PocketRegistration",
    ];

    private static readonly HashSet<string> RaycastGuardEnabledHashSet =
    [
        "EquipmentCustomization", "ItemBox", "ItemShop", "MagicCustomization", "MenuShop", "MonsterDictionary", "PocketRegistration", "PurchaseShop",
        "TreasureBox", "OptionSetting", "PresentBox", "Quest",
    ];

    private Model m_Model = null!;
    private Controller m_Controller = null!;
    /// <summary>
    /// This and the four below are copies taken on leaving, so Backup gives what held then,
    /// whatever becomes of the model. Before ChangeSequence they are false and 0.
    /// </summary>
    private bool m_Backward;
    private bool m_BackupFreeCamera;
    private bool m_BackupRemoteMode;
    private bool m_BackupRemoteModeUseWalkStone;
    private int m_BackupSubMenu;

    public override void Bootstrap(Dictionary<string, object?>? parameters, bool forward)
    {
        if (parameters is null)
        {
            return;
        }

        m_Model.backward = Read(parameters, "Backward", m_Model.backward);
        m_Model.backupFreeCamera = Read(parameters, "BackupFreeCamera", m_Model.backupFreeCamera);
        m_Model.backupRemoteMode = Read(parameters, "BackupRemoteMode", m_Model.backupRemoteMode);
        m_Model.backupRemoteModeUseWalkStone = Read(parameters, "BackupRemoteModeUseWalkStone", m_Model.backupRemoteModeUseWalkStone);
        m_Model.backupSubMenu = Read(parameters, "BackupSubMenu", m_Model.backupSubMenu);
    }

    public override void Backup(ref Dictionary<string, object?>? parameters)
    {
        parameters ??= [];
        parameters["Backward"] = m_Backward;
        parameters["BackupFreeCamera"] = m_BackupFreeCamera;
        parameters["BackupRemoteMode"] = m_BackupRemoteMode;
        parameters["BackupRemoteModeUseWalkStone"] = m_BackupRemoteModeUseWalkStone;
        parameters["BackupSubMenu"] = m_BackupSubMenu;
    }

    public override void ConnectFinish(object? response, bool success)
    {
        if (success)
        {
            m_Model.Setup();
        }
    }

    public override void Close()
    {
        base.Close();
        m_Controller.Teardown();
    }

    /// <summary>The one way out to another screen. It is taken once: whoever asks second is too late.</summary>
    /// <param name="sequenceName">The screen.</param>
    /// <param name="bootstrapParameters">What it is told.</param>
    /// <param name="stack">The back key leads back here.</param>
    /// <param name="backward">The main menu is open then.</param>
    public void ChangeSequence(string sequenceName, Dictionary<string, object?>? bootstrapParameters, bool stack, bool backward)
    {
        if (decided)
        {
            return;
        }

        m_Model.SetFinish();
        // The guard goes in only if the main menu is to be open on return and the screen is
        // listed. Setup calls Out when the model comes back with backward set.
        if (backward && RaycastGuardEnabledHashSet.Contains(sequenceName))
        {
            RaycastGuard.instance?.In();
        }

        m_Backward = backward;
        m_BackupFreeCamera = m_Model.backupFreeCamera;
        m_BackupRemoteMode = m_Model.backupRemoteMode;
        m_BackupRemoteModeUseWalkStone = m_Model.backupRemoteModeUseWalkStone;
        // Leaving with submenu 2 keeps 2 for "ItemDrip" but 0 for "Quest".
        m_BackupSubMenu = BackupSubMenuEnabledHashSet.Contains(sequenceName) ? m_Model.backupSubMenu : 0;
        GoTo(sequenceName, stack, bootstrapParameters);
    }

    protected override void OnCreate() => (m_Model, m_Controller) = (GetComponent<Model>()!, GetComponent<Controller>()!);

    /// <summary>
    /// The pattern also fails on a null view.
    /// </summary>
    protected override bool IsReady() => m_Model.ready && view is { ready: true };

    protected override void Setup(View view)
    {
        if (m_Model.backward)
        {
            RaycastGuard.instance?.Out();
        }

        // The view comes first, since the controller's Setup already fills and opens it.
        view.Setup(m_Model);
        m_Controller.Setup(m_Model, view);
        m_Controller.onSequenceChange = ChangeSequence;
    }

    /// <summary>
    /// A missing key leaves the current value. A stored one must have the type of current: for a
    /// bool or an int, null or another type makes the cast throw.
    /// </summary>
    private static T Read<T>(Dictionary<string, object?> parameters, string name, T current) =>
        parameters.TryGetValue(name, out object? value) ? (T)value! : current;
}
