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
        ["Materials"] = typeof(Material),
        ["Shaders"] = typeof(Shader),
        ["Sprites"] = typeof(Sprite),
        ["Textures"] = typeof(Texture),
        ["Sounds"] = typeof(Cue),
    };

    [Fact]
    public void EveryFileLoadsWithoutFault()
    {
        string real = Path.Combine(AppContext.BaseDirectory, "content");
        foreach (string entry in Directory.EnumerateFileSystemEntries(real))
        {
            File.CreateSymbolicLink(Path.Combine(ContentFolder, Path.GetFileName(entry)), entry);
        }

        // Each word once, whether a screen uses it yet or not.
        IEnumerable<XElement> words = XDocument.Load(Path.Combine(real, "Kit.xml")).Root!.Elements().Where(word => word.Attribute("name") is not null);
        Write("Words.xml", new XElement("object", new XAttribute("rect", "fill"), words.Select(word => new XElement(word.Attribute("name")!.Value))).ToString());

        List<GameObject> templates = [Load("Words")];
        foreach (string file in Host.Content.Files)
        {
            if (s_Kinds.TryGetValue(file.Split('/')[0], out Type? kind))
            {
                object? loaded = Host.Content.Load(kind, Path.ChangeExtension(file, null));
                Assert.True(loaded is not null || Faults.Length > 0, $"{file} has no use here");
                templates.AddRange(loaded as GameObject[] ?? (loaded is GameObject template ? [template] : []));
            }
        }

        Assert.True(Faults.Length == 0, Faults);
        ContentSurvey survey = new(templates);
        LocalizeManager texts = new GameObject("Texts").AddComponent<LocalizeManager>();
        Assert.DoesNotContain(survey.TextIds, text => !texts.dictionary.ContainsKey(text.Id));
        survey.FindUnboundOperations().ForEach(operation => output.WriteLine($"Nothing calls {operation}"));
        survey.FindMissingNodes().ForEach(node => output.WriteLine($"A clip moves what isn't there: {node}"));
    }
}
