namespace App.Field;

/// <summary>How what stands on the field is shown: by the height from which it is seen.</summary>
public enum DisplayMode
{
    Off,
    Display2D,
    Display3D,
}
