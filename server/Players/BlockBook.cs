using System.Collections.Generic;
using System.Linq;

namespace Server.Players;

/// <summary>All blocks that a player has touched. It knows which ones have changed, so that only those are written.</summary>
public sealed class BlockBook(Dictionary<string, BlockRecord> blocks)
{
    private readonly HashSet<string> m_Changed = [];

    /// <summary>How much of each land is open; whoever counts it keeps it here.</summary>
    public Dictionary<string, int>? OpenIn { get; set; }

    public int CountOpen => blocks.Values.Count(block => block.IsOpen);

    public IReadOnlyCollection<string> Changed => m_Changed;

    public IReadOnlyDictionary<string, BlockRecord> All => blocks;

    public BlockRecord? Find(string id) => blocks.GetValueOrDefault(id);

    /// <summary>For changing it.</summary>
    public BlockRecord Change(string id)
    {
        m_Changed.Add(id);
        if (!blocks.TryGetValue(id, out BlockRecord? block))
        {
            blocks[id] = block = new BlockRecord();
        }

        return block;
    }

    public void Written() => m_Changed.Clear();
}
