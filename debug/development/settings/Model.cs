using System;
using System.Text;
using Engine;
using Fwk.Serialization;

namespace App.Sequence.Development.DebugSetting;

/// <summary>The places at which a run without positioning can begin.</summary>
public sealed class Model : Component
{
    /// <summary>The file of the list, as JSON.</summary>
    [Authored] private string m_TextAsset = "";

    public Location[] locations { get; private set; } = [];

    protected override void OnCreate()
    {
        byte[] text = EngineHost.Current.Content.Read(m_TextAsset) ?? throw new InvalidOperationException($"There is no {m_TextAsset}.");
        locations = new Json<Contents>().Deserialize(Encoding.UTF8.GetString(text))?.locations ?? [];
    }

    public sealed record Contents(Location[] locations);

    /// <param name="name">Stands in the list.</param>
    /// <param name="x">Its latitude.</param>
    /// <param name="y">Its longitude.</param>
    public sealed record Location(string name, double x, double y);
}
