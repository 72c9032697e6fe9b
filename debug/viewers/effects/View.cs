/*
 * Lists the effect files of one folder and plays the chosen one on the stage. Play loads the file
 * by its name, and its callback puts the new effect in the place of the old one. OnLateUpdate then
 * looks at the size of what is playing and shrinks effects that were made for the screen. The
 * current effect is owned here and destroyed when another one comes or the view goes.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using App.Field.Effects;
using App.General;
using Engine;
using Fwk.Core;
using Fwk.Resource;

namespace App.Sequence.Viewer.EffectViewer;

/// <summary>The list of effects. The chosen one plays on the stage, until another one does.</summary>
public sealed class View : ViewerView
{
    private const string Folder = "Prefabs/Effects/";

    /// <summary>What effects are made of.</summary>
    private const string Shapes = Folder + "Shapes/";

    /// <summary>What is larger is made for the screen, in lengths of the interface: those are so many in a unit of the world.</summary>
    private const float Largest = 150;
    private const float Interface = 44;
    private static readonly Vector3 s_MiddleOfScreen = new(0, 8, 0);

    /// <summary>
    /// Play passes each load's callback through this, and OnDestroy cancels it, so that no effect
    /// is made for a view that is gone.
    /// </summary>
    private readonly Latest m_Latest = new();

    [Authored] private EntryList m_EffectList = null!;
    [Authored] private Text m_CurrentDataName = null!;
    [Authored] private Toggle m_SwitchBillboard = null!;

    private GameObject? m_CurrentEffect;

    public void OnClickPlay()
    {
        if (m_EffectList.selected is { } effect)
        {
            Play(effect);
        }
    }

    public void OnClickNext() => m_EffectList.Turn(1);

    public void OnClickPrev() => m_EffectList.Turn(-1);

    public void OnSwitchBackGround(bool isOn) => stage.SetBackground(isOn);

    public override void Setup() => m_EffectList.Setup(
        FindEffects(),
        static (entry, text) => entry.name.Contains(text, StringComparison.Ordinal),
        Play,
        ("名前順", static entry => entry.name));

    /// <summary>How large an effect is shows only when it plays.</summary>
    protected override void OnLateUpdate()
    {
        // A scale of one marks an effect not shrunk yet, so this happens once for each: afterwards
        // the scale is 1/44 and the test fails. A sphere with a W of 220 comes down to 5.
        if (!m_CurrentEffect.IsNull() && m_CurrentEffect.Transform.LocalScale == Vector3.One
            && m_CurrentEffect.GetComponentsInChildren<Renderer>().Exists(static renderer => renderer.Sphere.W > Largest))
        {
            (m_CurrentEffect.Transform.LocalScale, m_CurrentEffect.Transform.Position) = (new Vector3(1 / Interface), s_MiddleOfScreen);
        }
    }

    protected override void OnDestroy()
    {
        m_Latest.Cancel();
        Utilities.SafeDestroy(ref m_CurrentEffect);
    }

    /// <summary>
    /// Names keep their subfolder and lose their extension: "Prefabs/Effects/a/b.x" becomes "a/b".
    /// Play puts the folder in front again, so both must cut and join alike. Effects have no
    /// number, hence the id 0.
    /// </summary>
    private static IEnumerable<Entry> FindEffects() => EngineHost.Current.Content.Files
        .Where(static file => file.StartsWith(Folder, StringComparison.Ordinal) && !file.StartsWith(Shapes, StringComparison.Ordinal))
        .Select(static file => new Entry(0, file[Folder.Length..file.LastIndexOf('.')]));

    private void Play(Entry entry)
    {
        m_CurrentDataName.Content = entry.name;
        Resource.Load(Folder + entry.name, true, m_Latest.Take<GameObject?>(template =>
        {
            // Only now, with the new one loaded, does the old effect go; until then it plays on.
            Utilities.SafeDestroy(ref m_CurrentEffect);
            if (new EffectPool(template).Get() is { } player)
            {
                // The billboard toggle is read here, so switching it counts from the next play on.
                player.Setup(null, Vector3.Zero, Vector3.One, MainCamera.instance?.cacheCamera, -1, m_SwitchBillboard.IsOn, false);
                m_CurrentEffect = player.GameObject;
            }
        }));
    }
}
