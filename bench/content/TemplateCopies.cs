/*
 * Compares copying a loaded template with building a like tree of objects by hand. Measure writes
 * the template as XML into a temporary content folder, loads it once and lets Sampling.Ratio
 * alternate between GameObject.Instantiate and Build. Both leave their result in one shared
 * variable, from which the clean-up takes it. Build and its helpers mirror the XML row by row, so
 * a change to one side needs the same change on the other, or the ratio compares different work.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using Engine;

namespace Bench;

/// <summary>Making a template of 100 objects against building the same objects in code.</summary>
internal static class TemplateCopies
{
    /// <summary>
    /// Each row is five objects: itself, icon, title, note and count. Twenty rows make the 100 of
    /// the figure's name, with the list itself on top.
    /// </summary>
    private const int Rows = 20;
    private const int Runs = 400;

    /// <summary>
    /// The template's #24324A as fractions: 0x24 is 36, and 36 / 255 is about 0.14.
    /// </summary>
    private static readonly Color s_Ink = new(0.14f, 0.2f, 0.29f);

    public static IEnumerable<Figure> Measure()
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        File.WriteAllText(Path.Combine(folder, "List.xml"), $"""
            <object rect="fill">
              {string.Concat(Enumerable.Repeat("""
                <object name="Row" rect="952x144 top">
                  <Image color="#DDE5E8"/><Button onClick="GameObject.SetActive(true)"/>
                  <object name="Icon" rect="96x96 left 24 0"><Image color="#24324A"/></object>
                  <object name="Title" rect="500x60 topLeft 144 16"><Text content="Title" size="38" color="#24324A" align="left"/></object>
                  <object name="Note" rect="500x40 bottomLeft 144 16"><Text content="Note" size="30" color="#24324A" align="left"/></object>
                  <object name="Count" rect="160x60 right 24 0"><Text content="12" size="36" color="#24324A" align="right"/></object>
                </object>
                """, Rows))}
            </object>
            """);
        using EngineHost host = new(new EngineOptions { ContentFolder = folder, DataFolder = folder, CacheFolder = folder });
        GameObject template = host.Content.Load<GameObject>("List") ?? throw new InvalidOperationException("The template can't be loaded.");
        // Stops when loading has reported a fault, as the ratio would otherwise rest on a template
        // that wasn't read as written.
        if (host.Content.Faults.Count > 0)
        {
            throw new InvalidOperationException(host.Content.Faults[0].ToString());
        }

        // The template is just a first value. Either action replaces it before the clean-up runs,
        // so the template itself isn't destroyed and can be copied in the next run.
        GameObject made = template;
        double ratio = Sampling.Ratio(Runs, () => made = GameObject.Instantiate(template), () => made = Build(), () =>
        {
            made.Destroy();
            // Gives the engine a frame after the destruction. Ratio doesn't time the clean-up, so
            // neither side pays for it.
            host.Step();
        });
        yield return new Figure("Template of 100 objects: copied against built in code", ratio, 3);
        Directory.Delete(folder, recursive: true);
    }

    private static GameObject Build()
    {
        GameObject list = new("List", isRect: true);
        Place(list, new Vector2(0.5f), new Vector2(1080, 1920), Vector2.Zero);
        for (int i = 0; i < Rows; i++)
        {
            GameObject row = Add("Row", list, new Vector2(0.5f, 1), new Vector2(952, 144), Vector2.Zero);
            row.AddComponent<Image>().Color = new Color(0.87f, 0.9f, 0.91f);
            // Stands for the onClick attribute of the template, so that both sides have a listener
            // to set up.
            row.AddComponent<Button>().OnClick.AddListener(() => row.SetActive(true));
            Add("Icon", row, new Vector2(0, 0.5f), new Vector2(96), new Vector2(24, 0)).AddComponent<Image>().Color = s_Ink;
            // The template's "topLeft 144 16" counts inwards from the edge. Here y grows upwards,
            // so 16 below the top is -16, just as 24 from the right is -24 for the count.
            AddText("Title", row, new Vector2(0, 1), new Vector2(500, 60), new Vector2(144, -16), 38, Alignment.Left);
            AddText("Note", row, Vector2.Zero, new Vector2(500, 40), new Vector2(144, 16), 30, Alignment.Left);
            AddText("Count", row, new Vector2(1, 0.5f), new Vector2(160, 60), new Vector2(-24, 0), 36, Alignment.Right);
        }

        return list;
    }

    private static void AddText(string name, GameObject parent, Vector2 edge, Vector2 size, Vector2 distance, float height, Alignment align)
    {
        Text text = Add(name, parent, edge, size, distance).AddComponent<Text>();
        text.Content = name;
        text.Size = height;
        text.Color = s_Ink;
        text.Align = align;
    }

    private static GameObject Add(string name, GameObject parent, Vector2 edge, Vector2 size, Vector2 distance)
    {
        GameObject added = new(name, parent.Transform, isRect: true);
        Place(added, edge, size, distance);
        return added;
    }

    private static void Place(GameObject target, Vector2 edge, Vector2 size, Vector2 distance)
    {
        RectTransform rect = (RectTransform)target.Transform;
        // Both anchors and the pivot share one point, so the size is plain width and height and
        // the distance runs from the parent's edge to the same edge of the target.
        rect.AnchorMin = edge;
        rect.AnchorMax = edge;
        rect.Pivot = edge;
        rect.SizeDelta = size;
        rect.AnchoredPosition = distance;
    }
}
