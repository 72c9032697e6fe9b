namespace App.Sequence.Development.PackedFileTest;

/// <summary>How far the sound archives are.</summary>
public enum Status
{
    NONE,
    INSTALLING,
    COMPLETE,
    UNINSTALLING,
    REMOVED,

    /// <summary>One can't be had; the installation waits until it is tried again.</summary>
    ERROR,
}
