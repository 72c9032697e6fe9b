/*
 * Loads the real content together with the development folder and fails on faults, unfilled slots
 * and text ids without a text. The folder a file lies in decides the type it is loaded as.
 * Templates and scene objects gathered on the way go to a ContentSurvey, which looks into their
 * components. Slots are checked in the XML itself. Uncalled operations and missing clip nodes are
 * just written to the output.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Xml.Linq;
using App.UI;
using Engine;
using Xunit;
using Xunit.Abstractions;

namespace Tests;

/// <summary>Loads every file of the game's content. Missing texts are faults too; the rest that may be an oversight is listed in the output.</summary>
public sealed class AllContentTests(ITestOutputHelper output) : ContentTest
{
    private static readonly Dictionary<string, Type> s_Kinds = new()
    {
        ["Prefabs"] = typeof(GameObject),
        ["Scenes"] = typeof(GameObject[]),
        ["Data"] = typeof(DataAsset),
        ["Animators"] = typeof(AnimatorController),
        ["Timelines"] = typeof(Timeline),
        ["Materials"] = typeof(Material),
        ["Shaders"] = typeof(Shader),
        ["Sprites"] = typeof(Sprite),
        ["Textures"] = typeof(Texture),
    };

    protected override string? MoreContentFolder => App.Development.Program.ContentFolder;

    [Fact]
    public void EveryFileLoadsWithoutFault()
    {
        // This comes before the first load, since the library looks once which files there are.
        RealContent.LinkInto(ContentFolder);

        // Each word once, whether a screen uses it yet or not.
        IEnumerable<XElement> words = XDocument.Load(Path.Combine(RealContent.Folder, "Kit.xml")).Root!.Elements().Where(word => word.Attribute("name") is not null);
        // A generated template uses each named word of the kit, so a broken word shows even if no
        // screen has it.
        Write("Words.xml", new XElement("object", new XAttribute("rect", "fill"), words.Select(word => new XElement(word.Attribute("name")!.Value))).ToString());

        List<GameObject> templates = [Load("Words")];
        foreach (string file in Host.Content.Files)
        {
            // Files whose first folder is not in the table, such as Kit.xml at the root, are
            // skipped.
            if (s_Kinds.TryGetValue(file.Split('/')[0], out Type? kind))
            {
                object? loaded = Host.Content.Load(kind, Path.ChangeExtension(file, null));
                // A null is let through here if a fault is already recorded, because the check
                // after the loop then reports the reason.
                Assert.True(loaded is not null || Faults.Length > 0, $"{file} has no use here");
                templates.AddRange(loaded as GameObject[] ?? (loaded is GameObject template ? [template] : []));
            }
        }

        Assert.True(Faults.Length == 0, Faults);
        ContentSurvey survey = new(templates);
        LocalizeManager texts = new GameObject("Texts").AddComponent<LocalizeManager>();

        // Words, and what other templates begin with, may leave texts and slots to who uses them.
        string[] folders = [RealContent.Folder, MoreContentFolder!];
        (string Name, XAttribute[] Attributes)[] files = [.. folders.SelectMany(folder => Directory.EnumerateFiles(Path.Combine(folder, "Prefabs"), "*.xml", SearchOption.AllDirectories))
            .Select(file => (Path.GetFileNameWithoutExtension(file), XDocument.Load(file).Descendants().Attributes().ToArray()))];
        // A template used through `from` counts by its last path segment: './Marks' gives 'Marks'.
        HashSet<string> parts = ["Words", .. files.SelectMany(file => file.Attributes).Where(attribute => attribute.Name == "from").Select(from => from.Value.Split('/')[^1])];
        Assert.DoesNotContain(files, file => !parts.Contains(file.Name) && Array.Exists(file.Attributes, attribute => Written.Read(attribute.Value, default).Slot is not null));
        // An empty id passes just in such a part; any other id must be in the dictionary.
        Assert.DoesNotContain(survey.TextIds, text => text.Id.Length == 0 ? !parts.Contains(text.Path.Split('/')[0]) : !texts.dictionary.ContainsKey(text.Id));
        survey.FindUnboundOperations().ForEach(operation => output.WriteLine($"Nothing calls {operation}"));
        survey.FindMissingNodes().ForEach(node => output.WriteLine($"A clip moves what isn't there: {node}"));
    }
}
