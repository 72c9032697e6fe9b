using System;
using System.Collections.Generic;
using System.Linq;
using App.Data;
using Engine;

namespace App.Sequence.Viewer.PropsViewer;

/// <summary>The list of props. The chosen one stands on the stage, if the developer wants that.</summary>
public sealed class View : ViewerView
{
    private const string ROOT_MODEL_PATH = "Prefabs/Objects/Props/shape_";

    [Authored] private EntryList m_DataList = null!;
    [Authored] private Toggle m_SwitchShowMode = null!;

    /// <summary>There is nothing to tell of a prop but its number, which stands in the list.</summary>
    [Authored] private Text m_InfoText = null!;

    private StageModel m_PropsModel = null!;

    protected override void OnCreate() => m_PropsModel = Owns(new StageModel());

    public override void Setup()
    {
        m_SwitchShowMode.OnValueChanged.AddListener(_ => Show());
        m_DataList.Setup(
            (Database.instance?.blockPropsDictionary?.Keys ?? Enumerable.Empty<int>()).SelectMany(CreateEntries),
            static (entry, text) => entry.name.Contains(text, StringComparison.Ordinal),
            _ =>
            {
                m_InfoText.Content = Separator + Separator;
                Show();
            },
            ("ID順", static entry => entry.id));
    }

    /// <summary>A prop may have up to three looks.</summary>
    private static IEnumerable<ModelEntry> CreateEntries(int id) => ((string[])[$"{id}", $"{id}_2", $"{id}_3"])
        .Where(static name => EngineHost.Current.Content.Contains<GameObject>(ROOT_MODEL_PATH + name))
        .Select(name => new ModelEntry(id, name, ROOT_MODEL_PATH + name, 0));

    private void Show()
    {
        if (m_DataList.selected is ModelEntry props && m_SwitchShowMode.IsOn)
        {
            m_PropsModel.Show(props.path, stage.parentModelView);
        }
        else
        {
            m_PropsModel.Clear();
        }
    }
}
