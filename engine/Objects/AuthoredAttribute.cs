using System;

namespace Engine;

/// <summary>Marks a field that templates set and copies take over.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AuthoredAttribute : Attribute;
