namespace App.Field;

/// <summary>Which look the field has.</summary>
public enum EnvironmentType
{
    None,
    Daytime,
    Nighttime,
}
