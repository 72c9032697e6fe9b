namespace App.Network.Entity.Block;

/// <summary>Asks how full blocks are.</summary>
public class BlockIds
{
    public string[] blockIds = [];
}
