namespace Engine;

/// <summary>An event as templates and copies see it.</summary>
internal interface IAuthoredEvent
{
    /// <summary>What templates have bound to it.</summary>
    BoundCall[] Authored { get; set; }
}
