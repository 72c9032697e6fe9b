using System.Numerics;
using Engine;
using Fwk.Core;

namespace App.General;

/// <summary>The shape around the player in which nothing hides him.</summary>
public sealed class MaskMesh : SingletonBehaviour<MaskMesh>
{
    /// <summary>For this frame; without it there is no mask.</summary>
    public static void SetPlayerPosition(Vector3 position)
    {
    }

    /// <param name="camera">Sees the player; none hides the mask.</param>
    public static void SetCamera(Camera? camera)
    {
    }
}
