namespace Engine;

/// <summary>What an animator can be doing in a layer, and what starts and ends it.</summary>
/// <param name="Name">Also the trigger that starts it, unless another is named.</param>
/// <param name="Layer">States of one layer follow each other; layers run side by side.</param>
/// <param name="Trigger">What starts it; none when only its condition does.</param>
/// <param name="Condition">It goes on as long as this holds.</param>
/// <param name="Then">The state that follows at its end.</param>
/// <param name="Fade">Seconds in which it takes over.</param>
/// <param name="Blend">The parameter that chooses between its clips.</param>
/// <param name="Clips">Its clips, each with the number of the parameter at which it plays alone.</param>
internal sealed record AnimatorState(
    string Name, string Layer, string? Trigger, Condition? Condition, string? Then, float Fade, string? Blend, (float At, string Clip)[] Clips);
