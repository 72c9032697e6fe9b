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
    private const float Interval = 0.25f;

    /// <summary>How far the town makes way.</summary>
    [Authored] private float m_DeactivateCircleRadius = 75;

    private float m_Left;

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

        stage.MakeRoom();
        SetLabelsVisible(false);
        return stage;
    }

    protected override void OnStart() => MapLocationObserver.AddListenerOfReset(OnResetPosition);

    /// <summary>Blocks may still load, and monsters come by.</summary>
    protected override void OnUpdate()
    {
        m_Left -= Time.Delta;
        if (m_Left <= 0)
        {
            MakeRoom();
        }
    }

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

    private void MakeRoom()
    {
        m_Left = Interval;
        CityBlockManager.instance?.StoreInvisible(Transform.Position, m_DeactivateCircleRadius, "");
    }

    private void OnResetPosition(Vector3 shift) => Transform.Position += shift;
}
