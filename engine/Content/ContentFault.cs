namespace Engine;

/// <summary>Something in the content folder that can't be meant as it is written.</summary>
public sealed record ContentFault(string File, int Line, int Column, string Message)
{
    public override string ToString() => $"{File}({Line},{Column}): {Message}";
}
