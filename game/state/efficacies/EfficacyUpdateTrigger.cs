namespace App.Work;

/// <summary>When an efficacy runs; <see cref="Time"/> ones run on the wall clock, never through a list.</summary>
public enum EfficacyUpdateTrigger
{
    None,
    Attack,
    Time,
    Turn,
}
