using App.Field;

namespace App.Sequence.EquipmentCustomization;

/// <summary>Shows the player's figure above the panel.</summary>
public sealed class FigureController : AvatarController
{
    protected override void OnCreate()
    {
        // The map's own camera is on behind this screen.
        CameraController.instance?.SetEnabled(false, false);
        base.OnCreate();
    }
}
