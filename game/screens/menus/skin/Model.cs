using System;
using System.Collections.Generic;
using System.Linq;
using App.Network.Entity.Player;
using App.Network.Service.My;
using App.Work;
using Engine;
using Fwk.Core;

namespace App.Sequence.SkinSelection;

/// <summary>The looks that the player may wear, and the one that he tries.</summary>
public sealed class Model : Component
{
    private const sbyte Sex = 1;

    private SkinWork[] m_Skins = [];

    public bool ready { get; private set; }

    public PlayerWork playerWork { get; private set; } = null!;

    /// <summary>The one that is tried, whether it is worn in the end or not.</summary>
    public SkinWork selected { get; set; } = null!;

    /// <summary>It is what the player wore before.</summary>
    public bool isUnchanged => selected.skinId == playerWork.skinWork?.skinId;

    public void Setup()
    {
        playerWork = GameWork.instance!.playerWork!;
        m_Skins = [.. GameWork.instance.skinWorkDictionary.Values];
        selected = playerWork.skinWork ?? m_Skins[0];
        ready = true;
    }

    public List<SkinWork> GetBodySkinWorkList() => [.. m_Skins.Where(static skin => skin.bodyGroupId != 0)];

    /// <summary>All colours of the one that is tried.</summary>
    public List<SkinWork> GetColorSkinWorkList() => [.. m_Skins.Where(skin => skin.colorGroupId == selected.colorGroupId)];

    /// <param name="onSuccess">The player wears it, and its music is his.</param>
    /// <param name="onFailure">The server doesn't let him.</param>
    public void ChangeSkin(Action? onSuccess, Action? onFailure)
    {
        SkinWork skin = selected;
        new MyPlayer().Put(
            new PlayerUpdating { id = playerWork.uniqId, name = playerWork.name, skinId = skin.skinId, sex = Sex },
            _ =>
            {
                playerWork.skinWork = skin;
                PlayerCreation.Model.UpdateSaveData(skin);
                onSuccess.Call();
            },
            onFailure);
    }
}
