/*
 * Gathers the choices of the page, each read from its widget at the moment it is asked for, once
 * Setup has brought the model whose places fill the dropdown.
 */
using System;
using Engine;
using Fwk.Core;
using Fwk.Math;

namespace App.Sequence.Development.DebugSetting;

/// <summary>One page with all choices.</summary>
public sealed class View : ScreenView
{
    [Authored] private SystemDropdown m_DropdownLocation = null!;
    [Authored] private SystemToggle m_ToggleGPS = null!;
    [Authored] private SystemToggle m_ToggleWorldMap = null!;
    [Authored] private SystemToggle m_ToggleLocalDB = null!;
    [Authored] private SystemToggle m_ToggleSaveDataClear = null!;

    private Model m_Model = null!;

    public Action? onClickDecide { private get; set; }

    public bool useGPS => m_ToggleGPS.isOn;

    public bool useWorldMap => m_ToggleWorldMap.isOn;

    public bool useLocalDB => m_ToggleLocalDB.isOn;

    public bool clearSaveData => m_ToggleSaveDataClear.isOn;

    /// <summary>
    /// The dropdown's value is an index into the locations, which Setup listed in the same order.
    /// With an empty list, 0 &lt; 0 fails and default is returned instead of reading past the
    /// array.
    /// </summary>
    public Vector2d location => m_DropdownLocation.value < m_Model.locations.Length && m_Model.locations[m_DropdownLocation.value] is { } chosen
        ? new Vector2d(chosen.x, chosen.y)
        : default;

    public void Setup(Model model)
    {
        m_Model = model;
        m_DropdownLocation.Setup(Array.ConvertAll(model.locations, static location => location.name));
    }

    public void OnClickDecide() => onClickDecide.Call();

    protected override void OnCreate()
    {
        m_ToggleGPS.Set(true, true);
        // Presses are ignored from here on, so useLocalDB stays at what the toggle holds unless
        // code sets it.
        m_ToggleLocalDB.interactable = false;
    }
}
