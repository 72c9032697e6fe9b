/*
 * Remembers the world position and rotation of three camera transforms under fixed names and
 * writes them back on request, so one screen's camera can start where another's stood. Separately,
 * from creation to destruction of the singleton, it listens to SequenceManager and answers each
 * screen name by telling CameraController whether to run and whether fingers steer it. Without an
 * instance, saving and loading do nothing.
 */
using System.Collections.Generic;
using System.Numerics;
using Engine;
using Fwk.Core;
using Fwk.Scene;

namespace App.Field;

/// <summary>Switches the field's camera on and off with the screens, and hands the place of one screen's camera to the next.</summary>
public sealed class CameraBackup : SingletonBehaviour<CameraBackup>
{
    /// <summary>
    /// Names must match exactly, case included; a screen that is not listed here switches the
    /// camera off.
    /// </summary>
    private static readonly HashSet<string> CameraEnabledHashSet =
    [
        "EquipmentCustomization", "Home", "ItemBox", "ItemDrip", "ItemShop", "MagicCustomization", "MenuShop", "MonsterDrip", "OptionSetting",
        "PocketRegistration", "PresentBox", "Prologue", "PurchaseShop", "Quest", "Startup", "Title", "TreasureBox", "TreasureBoxOpening",
    ];

    private readonly Dictionary<string, Work> m_WorkDictionary = new(4);

    public static void SaveTransformTR(Transform root, Transform pivot, Transform viewpoint)
    {
        instance?.Save("root", root);
        instance?.Save("pivot", pivot);
        instance?.Save("viewpoint", viewpoint);
    }

    /// <summary>What was never saved stays where it is.</summary>
    public static void LoadTransformTR(Transform root, Transform pivot, Transform viewpoint)
    {
        // These are world values, so the root goes first: moving a parent afterwards would carry
        // along whatever hangs below it.
        instance?.Load("root", root);
        instance?.Load("pivot", pivot);
        instance?.Load("viewpoint", viewpoint);
    }

    protected override void OnCreateSingleton() => SequenceManager.instance?.AddPreCreateEvent(PreCreate);

    protected override void OnDestroySingleton() => SequenceManager.instance?.RemovePreCreateEvent(PreCreate);

    /// <summary>Only Home is steered by fingers.</summary>
    private static void PreCreate(string sequenceName) =>
        CameraController.instance?.SetEnabled(CameraEnabledHashSet.Contains(sequenceName), sequenceName == "Home");

    /// <summary>
    /// A second save under the same key replaces the first; loading does not use an entry up.
    /// </summary>
    private void Save(string key, Transform transform) => m_WorkDictionary[key] = new Work(transform.Position, transform.Rotation);

    private void Load(string key, Transform transform)
    {
        if (m_WorkDictionary.TryGetValue(key, out Work work))
        {
            transform.Position = work.position;
            transform.Rotation = work.rotation;
        }
    }

    private readonly record struct Work(Vector3 position, Quaternion rotation);
}
