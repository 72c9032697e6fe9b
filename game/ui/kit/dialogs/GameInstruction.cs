using Engine;
using Fwk.Graphics;

namespace App.UI;

/// <summary>What the player reads while the game starts. It stays up over a change of screens until it is hidden.</summary>
public sealed class GameInstruction : Dialog
{
    private static readonly DialogRequest s_CreateRequest = new();
    private static GameInstruction? s_GameInstruction;

    protected override bool holdsBackKey => false;

    public static void Show()
    {
        if (!s_GameInstruction.IsNull())
        {
            s_GameInstruction.Open();
        }
        else if (!s_CreateRequest.isPending)
        {
            s_CreateRequest.isPending = true;
            Dialogs.Load<GameInstruction>("Prefabs/UI/GameInstruction", UIRoot.Foreground, OnLoad, () => s_CreateRequest.isPending = false);
        }
    }

    public static void Hide()
    {
        s_CreateRequest.isPending = false;
        s_GameInstruction?.TryAction(null);
        s_GameInstruction = null;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (s_GameInstruction == this)
        {
            s_GameInstruction = null;
            s_CreateRequest.isPending = false;
        }
    }

    /// <summary>It may have been hidden meanwhile, and shown again.</summary>
    private static void OnLoad(GameInstruction instruction)
    {
        if (s_CreateRequest.isPending && s_GameInstruction.IsNull())
        {
            s_GameInstruction = instruction;
            instruction.Open();
        }
        else
        {
            instruction.GameObject.Destroy();
        }
    }
}
