using System.Collections;
using System.Numerics;
using App.Field;
using App.Field.Maps;
using App.Field.Objects;
using App.Work;
using Engine;

namespace App.Sequence;

/// <summary>Stands where the player's character does, on screens that show him. The town around him makes way while it is there.</summary>
public sealed class PlayerStage : Component
{
    /// <summary>Seconds after which the town is looked at once more.</summary>
    private const float kInterval = 0.25f;

    /// <summary>How far the town makes way.</summary>
    [Authored] private float m_DeactivateCircleRadius = 75;

    /// <summary>The player's character; none while he isn't on the field.</summary>
    public static CharacterObjectController? character => CharacterObjectManager.instance?.Get(GameWork.instance?.playerWork?.uniqId ?? "");

    /// <summary>Makes one at the character's feet.</summary>
    public static PlayerStage Create(PlayerStage prefab)
    {
        PlayerStage stage = GameObject.Instantiate(prefab);
        if (character is { } player)
        {
            // Whoever was on his way would walk out of the picture.
            player.SetPositionAndRotation(player.position, player.idealRotation);
            stage.Transform.Position = player.position;
        }

        stage.StartRoutine(stage.MakeRoom());
        SetLabelsVisible(false);
        return stage;
    }

    protected override void OnStart() => MapLocationObserver.AddListenerOfReset(OnResetPosition);

    protected override void OnDestroy()
    {
        MapLocationObserver.RemoveListenerOfReset(OnResetPosition);
        CityBlockManager.instance?.RestoreVisible();
        SetLabelsVisible(true);
    }

    /// <summary>The signs and names of places would stand around the character, or before him.</summary>
    private static void SetLabelsVisible(bool value)
    {
        PoiIconManager.instance?.SetVisible(value);
        PoiNameManager.instance?.SetVisible(value);
    }

    /// <summary>Blocks may still load, and monsters come by.</summary>
    private IEnumerator MakeRoom()
    {
        while (true)
        {
            CityBlockManager.instance?.StoreInvisible(Transform.Position, m_DeactivateCircleRadius, "");
            yield return Wait.Seconds(kInterval);
        }
    }

    private void OnResetPosition(Vector3 shift) => Transform.Position += shift;
}
