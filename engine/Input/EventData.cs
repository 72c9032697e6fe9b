namespace Engine;

/// <summary>What a handler of selection and submission is told; more when a pointer was the cause.</summary>
public class EventData;
