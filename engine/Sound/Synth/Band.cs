using System.Collections.Generic;
using System.Linq;
using System.Xml.Linq;

namespace Engine;

/// <summary>
/// The instruments that scores can name. A file's own ones come before those that all share.
/// They keep their voices for the next notes, so the scores of one band are all played by one mixer.
/// </summary>
internal sealed class Band
{
    private readonly Dictionary<string, Instrument> m_Instruments = [];
    private readonly Band? m_Shared;

    public Band(XElement root, Band? shared = null)
    {
        m_Shared = shared;
        foreach (XElement element in root.Elements("instrument"))
        {
            m_Instruments.Add(element.Text("name"), InstrumentReader.Read(element));
        }
    }

    public Instrument? Find(string name) => m_Instruments.GetValueOrDefault(name) ?? m_Shared?.Find(name);

    public Instrument Get(string name, XElement asker) => Find(name)
        ?? throw asker.Fault($"no instrument '{name}'; there are {string.Join(", ", Names)}");

    private IEnumerable<string> Names => m_Instruments.Keys.Concat(m_Shared?.Names ?? []);
}
