/*
 * Lists the action files made from the monster data and plays the actions of the chosen one. Setup
 * binds the toggles to the controller and its player, then fills the list. Choosing an entry runs
 * Load, which writes the info text, empties the action view and hands the file to the controller.
 * The actions come back through the onLoaded callback to ShowActions, which fills the action view
 * and plays the first. The group buttons choose from the same list by thousands of ids.
 */
using System;
using System.Globalization;
using System.Linq;
using App.ActionData;
using App.Data;
using App.UI;
using Engine;

namespace App.Sequence.Viewer.ActionViewer;

/// <summary>Who can act, what he can do, and how it is shown: a page each.</summary>
public sealed class View : ViewerView
{
    [Authored] private EntryList m_FileList = null!;
    [Authored] private ActionView m_ActionView = null!;
    [Authored] private Text m_InfoText = null!;
    [Authored] private GameObject m_ResetCameraButton = null!;
    [Authored] private Toggle m_SwitchLoop = null!;
    [Authored] private Toggle m_SwitchVirtualTarget = null!;
    [Authored] private Toggle m_SwitchInterpolateMotion = null!;
    [Authored] private Toggle m_SwitchActionCamera = null!;
    [Authored] private Toggle m_SwitchActionCameraAutoChange = null!;
    [Authored] private Toggle m_SwitchDisplayBackGround = null!;
    [Authored] private Toggle m_SwitchDisplayCollision = null!;
    [Authored] private Toggle m_SwitchDisplayFloor = null!;

    private Controller m_Controller = null!;
    private ActionFileData[] m_DataList = [];

    public override void OnClickResetCamera() => m_Controller.OnResetCamera();

    public void OnClickNextGroup() => TurnGroup(1);

    public void OnClickPrevGroup() => TurnGroup(-1);

    public override void Setup()
    {
        m_Controller = screen.GetComponent<Controller>()!;
        m_Controller.SetupScene();
        // Set before the list exists, so that no entry can be chosen while there is nobody to take
        // its actions.
        m_Controller.onLoaded = ShowActions;
        ActionPlayer player = m_Controller.actionPlayer;
        m_ActionView.Setup(player, m_Controller.OnSpeedValueChanged);
        m_SwitchLoop.OnValueChanged.AddListener(isOn => player.loop = isOn);
        m_SwitchVirtualTarget.OnValueChanged.AddListener(isOn => player.useVirtualTarget = isOn);
        m_SwitchInterpolateMotion.OnValueChanged.AddListener(isOn => player.interpolateAnimation = isOn);
        m_SwitchDisplayCollision.OnValueChanged.AddListener(isOn => player.displayCollision = isOn);
        m_SwitchActionCameraAutoChange.OnValueChanged.AddListener(isOn => m_Controller.autoChangeActionCamera = isOn);
        m_SwitchDisplayBackGround.OnValueChanged.AddListener(m_Controller.OnSwitchDisplayBackGround);
        m_SwitchDisplayFloor.OnValueChanged.AddListener(m_Controller.OnSwitchDisplayFloor);
        // The reset button belongs to the free camera, so it shows only while the action camera is
        // off.
        m_SwitchActionCamera.OnValueChanged.AddListener(isOn =>
        {
            m_Controller.OnSwitchActionCamera(isOn);
            m_ResetCameraButton.SetActive(!isOn);
        });
        m_ResetCameraButton.SetActive(false);
        // Without a database or its monster dictionary the list is simply empty.
        m_DataList = ActionFileData.CreateList([.. Database.instance?.monsterDataDictionary?.Values ?? Enumerable.Empty<MonsterData>()]);
        m_FileList.Setup(m_DataList, Matches, Load, ("ID順", static entry => ((ActionFileData)entry).actionFileName));
    }

    /// <summary>
    /// Names match whether typed in hiragana or katakana; ids match by any run of their digits.
    /// </summary>
    private static bool Matches(Entry entry, string text) =>
        CultureInfo.CurrentCulture.CompareInfo.IndexOf(entry.name, text, CompareOptions.IgnoreKanaType) >= 0 || entry.idText.Contains(text, StringComparison.Ordinal);

    private void Load(Entry entry)
    {
        ActionFileData data = (ActionFileData)entry;
        m_InfoText.Content = TextTag.Replace(
            m_InfoText, $"{Separator}\n★Name\n{data.name}\n★ActionFileName\n{data.actionFileName}\n★ModelName\n{data.modelName}\n\n{Separator}");
        // Clears the actions of the file before, so that they can't be played while the new one is
        // loading.
        m_ActionView.SetActions([]);
        m_Controller.LoadActionFile(data);
    }

    private void ShowActions(ContentEntity content)
    {
        m_ActionView.SetActions(content.actionEntities);
        m_ActionView.Play(0, false);
    }

    /// <summary>To the first one of the next thousand of ids that has any.</summary>
    private void TurnGroup(int step)
    {
        if (m_FileList.selected is { } current)
        {
            int[] groups = [.. m_DataList.Select(GetGroup).Distinct().Order()];
            // Adding the length keeps the index from going below zero. With groups 1, 2 and 5, one
            // step back from 1 gives (0 - 1 + 3) % 3 = 2, which is group 5.
            int group = groups[(Array.IndexOf(groups, GetGroup(current)) + step + groups.Length) % groups.Length];
            m_FileList.Select(m_DataList.First(data => GetGroup(data) == group), true);
        }
    }

    /// <summary>
    /// Whole division: 1203 and 1999 are both in group 1.
    /// </summary>
    private static int GetGroup(Entry entry) => entry.id / 1000;
}
