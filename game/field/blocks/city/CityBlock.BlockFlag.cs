using System;

namespace App.Field.Maps;

public sealed partial class CityBlock
{
    [Flags]
    public enum BlockFlag
    {
        None = 0,

        /// <summary>The finger has moved since it touched.</summary>
        Drag = 1,

        /// <summary>A long press may close it again.</summary>
        LongTapEnabled = 2,

        /// <summary>The present press may become a long one.</summary>
        LongTapCheck = 4,

        /// <summary>It has become one.</summary>
        LongTapMode = 8,

        /// <summary>A request about it is on its way.</summary>
        Connecting = 16,

        /// <summary>The server has told of it.</summary>
        Initialized = 32,
        Visited = 64,

        /// <summary>It is open.</summary>
        Fantasized = 128,

        /// <summary>Its harvest is ripe.</summary>
        Harvest = 256,

        /// <summary>It is marked, since a tap would do something.</summary>
        Selected = 512,

        /// <summary>Blocks are opened from afar.</summary>
        RemoteMode = 1024,

        /// <summary>This one may be.</summary>
        RemoteTapEnabled = 2048,
        MonsterEncounter = 4096,

        /// <summary>A monster guards it.</summary>
        MonsterGuardian = 8192,
        PlaceActive = 16384,
    }
}
