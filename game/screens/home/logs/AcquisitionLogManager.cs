using Fwk.Core;

namespace App.UI;

/// <summary>Tells in short lines what the player gains and spends. It shows none yet.</summary>
public sealed class AcquisitionLogManager : SingletonBehaviour<AcquisitionLogManager>
{
    public void AddVmp(int amount)
    {
    }
}
