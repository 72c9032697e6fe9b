namespace Engine;

/// <summary>Where something stands in a file of the content folder.</summary>
internal readonly record struct FilePlace(string File, int Line, int Column)
{
    /// <summary>The folder that "./" means here.</summary>
    public string Folder => File.LastIndexOf('/') is > 0 and int slash ? File[..slash] : "";
}
