using System;

namespace App.Work;

/// <summary>A block bonus that waits to be received.</summary>
public sealed class NotReceivedBlockBonusWork
{
    public string blockName;
    public string blockId;
    public int bonusVmp;
    public int bonusGold;
    public int bonusLvExp;

    /// <summary>Of a name with all levels of the block, as in "Tokyo|Ota|", the last one stays.</summary>
    public NotReceivedBlockBonusWork(string blockName, string blockId, int bonusVmp, int bonusGold, int bonusLvExp)
    {
        string[] names = blockName.Split('|', StringSplitOptions.RemoveEmptyEntries);
        this.blockName = names.Length == 0 ? string.Empty : names[^1];
        this.blockId = blockId;
        this.bonusVmp = bonusVmp;
        this.bonusGold = bonusGold;
        this.bonusLvExp = bonusLvExp;
    }

    public override string ToString() =>
        $"info.blockId:{blockId}\r\nblockName:{blockName}\r\nbonusGold:{bonusGold}\r\nbonusLvExp:{bonusLvExp}\r\nbonusVmp:{bonusVmp}";
}
