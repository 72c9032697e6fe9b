namespace Engine;

/// <summary>A component that has names of its own to look up in the template that it is written in.</summary>
internal interface ITemplateReader
{
    /// <summary>Its authored fields are set.</summary>
    void OnRead(ObjectNode node, EventReader events);
}
