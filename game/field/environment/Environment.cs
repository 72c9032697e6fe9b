using Fwk.Core;

namespace App.Field.Environments;

/// <summary>Day and night over the field. It has neither yet.</summary>
public sealed class Environment : SingletonBehaviour<Environment>
{
}
