namespace Engine;

/// <summary>A line of a laid-out text; places count from the upper left of the text's rectangle, y up.</summary>
/// <param name="Start">The first of its characters in the whole text.</param>
/// <param name="End">Behind the last one; a line feed belongs to the line that it ends.</param>
/// <param name="Left">Where its first letter begins.</param>
/// <param name="Width">Without the spaces at its end.</param>
/// <param name="Top">Its upper edge.</param>
/// <param name="Height">From there to the next line.</param>
/// <param name="Baseline">What the letters stand on.</param>
public readonly record struct TextLine(int Start, int End, float Left, float Width, float Top, float Height, float Baseline);
