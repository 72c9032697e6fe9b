namespace App.Work;

/// <summary>How far the player is with the tutorial of the map.</summary>
public enum TutorialPhase
{
    Phase1,
    Phase2,
    Finish,
}
