/*
 * Hands each block clip to the TimelineController beside the director, if any, for lookup by name.
 */
using Engine;

namespace App.Timeline;

/// <summary>Cuts a production into blocks.</summary>
public sealed class BlockTrack : TimelineTrack<BlockBehaviour>
{
    protected override void OnCreate()
    {
        foreach (BlockBehaviour block in Clips)
        {
            Director.GetComponent<TimelineController>()?.AddBlock(block);
        }
    }
}
