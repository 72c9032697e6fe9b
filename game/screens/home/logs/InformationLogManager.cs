using Fwk.Core;

namespace App.UI;

/// <summary>Tells in short lines what happens around the player. It shows none yet.</summary>
public sealed class InformationLogManager : SingletonBehaviour<InformationLogManager>;
