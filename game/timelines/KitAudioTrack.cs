using Engine;

namespace App.Timeline;

/// <summary>The sounds of a production.</summary>
public sealed class KitAudioTrack : TimelineTrack<KitAudioBehaviour>;
