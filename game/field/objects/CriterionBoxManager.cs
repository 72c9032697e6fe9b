using Fwk.Core;

namespace App.Field;

/// <summary>Sets chests on blocks of sections that the player has reached. There are none yet.</summary>
public sealed class CriterionBoxManager : SingletonBehaviour<CriterionBoxManager>
{
    public void AddSectionBlock(string uniqId)
    {
    }
}
