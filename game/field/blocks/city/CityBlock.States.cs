using System;
using System.Numerics;
using App.Field.Effects;
using App.General;
using Engine;
using Fwk.Core;
using Fwk.Math;

namespace App.Field.Maps;

// What the server decides, and what fingers do to it. Each change goes on to all builders.
public sealed partial class CityBlock
{
    /// <summary>In pixels.</summary>
    private const float DragDistanceThreshold = 10;

    /// <summary>In seconds.</summary>
    private const float LongTapDuration = 0.8f;

    private double m_LastTapTime;

    /// <summary>Gets the block and where it was touched.</summary>
    public Action<string, Vector3>? onPointerClick { private get; set; }

    /// <inheritdoc cref="onPointerClick"/>
    public Action<string, Vector3>? onPointerLongClick { private get; set; }

    /// <summary>Where nothing else may stand; none for a block without a shop.</summary>
    private Vector2d? shopLocation => placeUniqId.Length > 0 ? location : null;

    public void SetFlags(bool isVisited, bool isFantasized, bool harvest, bool longTapEnabled)
    {
        SetFlag(ref m_BlockFlag, BlockFlag.Initialized, true);
        SetFlag(ref m_BlockFlag, BlockFlag.Visited, isVisited);
        SetFlag(ref m_BlockFlag, BlockFlag.Fantasized, isFantasized);
        SetFlag(ref m_BlockFlag, BlockFlag.Harvest, harvest);
        SetFlag(ref m_BlockFlag, BlockFlag.LongTapEnabled, longTapEnabled);
        SetFlag(ref m_BlockFlag, BlockFlag.RemoteTapEnabled, false);
        UpdateColliderEnabled();
    }

    /// <param name="groundValue">The kind of ground; 0 for none.</param>
    /// <param name="propValue">What stands on it; 0 for nothing.</param>
    /// <param name="propType">1 lies out of reach while blocks are opened from afar.</param>
    /// <param name="remoteView">They are.</param>
    /// <param name="tap">A tap has opened it.</param>
    /// <param name="instant">Without movement.</param>
    public void SetGroundAndPropParameters(int groundValue, int propValue, int propType, bool remoteView, bool tap, bool instant)
    {
        (m_GroundValue, m_PropValue, m_PropType) = (groundValue, propValue, propType);
        RemoteViewType type = GetRemoteViewType(remoteView);
        foreach (CityBlockBuilder builder in m_BuilderDictionary.Values)
        {
            builder.SetGroundParameters(groundValue, clickedPosition, type, tap);
            builder.SetPropParameters(propValue, shopLocation, uniqId, type, tap, instant);
        }
    }

    /// <summary>Whether it has the rim of a block that can be opened.</summary>
    public void SetEdgeParameters(bool value) => ForEachBuilder(value, static (builder, value) => builder.SetEdgeParameters(value));

    /// <summary>While a monster guards it, it shows that, and not whether it is chosen.</summary>
    public void SetGuardian(bool value, Color color)
    {
        SetFlag(ref m_BlockFlag, BlockFlag.MonsterGuardian, value);
        if (value || !Has(BlockFlag.Selected))
        {
            ShowSelected(value, color);
        }
    }

    /// <param name="flag">A tap would do something.</param>
    /// <param name="value">It shines.</param>
    /// <param name="color">How.</param>
    public void SetSelected(bool flag, bool value, Color color)
    {
        SetFlag(ref m_BlockFlag, BlockFlag.Selected, flag);
        UpdateColliderEnabled();
        if (!haveMonsterGuardian)
        {
            ShowSelected(value, color);
        }
    }

    public void SetMonsterEncounter(bool value) => SetFlag(ref m_BlockFlag, BlockFlag.MonsterEncounter, value);

    public void SetPlaceActive(bool value) => SetFlag(ref m_BlockFlag, BlockFlag.PlaceActive, value);

    public void SetRemoteModeParameters(bool value)
    {
        SetFlag(ref m_BlockFlag, BlockFlag.RemoteMode, value);
        UpdateColliderEnabled();
        ForEachBuilder(value, static (builder, value) => builder.SetRemoteModeParameters(value));
    }

    public void SetRemoteView(bool remoteView) => ForEachBuilder(GetRemoteViewType(remoteView), static (builder, type) => builder.SetRemoteView(type));

    public void SetRemoteRequired(int vmp, long walkStone) => (remoteRequiredVmp, remoteRequiredWalkStone) = (vmp, walkStone);

    public void SetResetRequired(int vmp, long walkStone) => (resetRequiredVmp, resetRequiredWalkStone) = (vmp, walkStone);

    /// <summary>The light of the time of day, and what a chosen block shows.</summary>
    public void SetEnvironmentParameters(Color color, Texture? texture) =>
        ForEachBuilder((color, texture), static (builder, light) => builder.SetEnvironmentParameters(light.color, light.texture));

    /// <summary>Hides its props while another screen needs the room.</summary>
    public void SetVisibleOfBattle(bool value) => ForEachBuilder(value, static (builder, value) => builder.SetVisibleOfBattle(value));

    /// <summary>Lets a fringe spring up around it.</summary>
    public void SetBoundaryParameters() => ForEachBuilder(0, static (builder, _) => builder.PutAurora());

    public void PutEnergyBall() => PutEnergyBall(EnergyBallManager.Kind.None);

    public void PutEnergyBallHp() => PutEnergyBall(EnergyBallManager.Kind.Hp);

    public void PutEnergyBallMp() => PutEnergyBall(EnergyBallManager.Kind.Mp);

    public void AddCollider(CityBlockBuilder builder)
    {
        RemoveCollider(builder);
        foreach (BlockCollider collider in builder.blockColliderList)
        {
            collider.AddEventListener(BlockCollider.EventType.PointerDown, OnPointerDown);
            collider.AddEventListener(BlockCollider.EventType.PointerUp, OnPointerUp);
            collider.AddEventListener(BlockCollider.EventType.PointerClick, OnPointerClick);
            collider.AddEventListener(BlockCollider.EventType.Drag, OnDrag);
        }
    }

    public void RemoveCollider(CityBlockBuilder builder) => builder.blockColliderList.ForEach(static collider => collider.RemoveEventListeners());

    /// <summary>Only where a finger would do something.</summary>
    public void UpdateColliderEnabled()
    {
        bool value = Has(BlockFlag.RemoteMode) ? Has(BlockFlag.Selected) : HasFlagOR(m_BlockFlag, BlockFlag.Visited | BlockFlag.LongTapEnabled);
        ForEachBuilder(value, static (builder, value) =>
        {
            foreach (BlockCollider collider in builder.blockColliderList)
            {
                collider.Enabled = value;
            }
        });
    }

    public void OnPointerDown(PointerEventData data)
    {
        if (data.Button != PointerButton.Left)
        {
            return;
        }

        clickedPosition = popupPosition = GetWorldPosition(data.PressPosition);
        SetFlag(ref m_BlockFlag, BlockFlag.Drag | BlockFlag.LongTapMode, false);
        SetFlag(ref m_BlockFlag, BlockFlag.LongTapCheck, Has(BlockFlag.LongTapEnabled | BlockFlag.Selected) && !Has(BlockFlag.RemoteMode));
        m_LastTapTime = Time.RealElapsed;
    }

    public void OnPointerUp(PointerEventData data)
    {
        if (data.Button == PointerButton.Left)
        {
            SetFlag(ref m_BlockFlag, BlockFlag.LongTapCheck, false);
        }
    }

    public void OnPointerClick(PointerEventData data)
    {
        if (data.Button == PointerButton.Left
            && HasFlagOR(m_BlockFlag, BlockFlag.Visited | BlockFlag.RemoteMode)
            && !HasFlagOR(m_BlockFlag, BlockFlag.Drag | BlockFlag.LongTapMode))
        {
            onPointerClick.Call(uniqId, clickedPosition);
        }
    }

    public void OnDrag(PointerEventData data)
    {
        if (data.Button == PointerButton.Left && Vector2.DistanceSquared(data.Position, data.PressPosition) >= DragDistanceThreshold * DragDistanceThreshold)
        {
            SetFlag(ref m_BlockFlag, BlockFlag.Drag, true);
            SetFlag(ref m_BlockFlag, BlockFlag.LongTapCheck, false);
        }
    }

    /// <summary>Where the ground lies at a point of the screen.</summary>
    private static Vector3 GetWorldPosition(Vector2 screenPosition)
    {
        if (MainCamera.instance is not { } camera)
        {
            return default;
        }

        (Vector3 origin, Vector3 direction) = camera.cacheCamera.ScreenToRay(screenPosition);
        return direction.Y == 0 ? origin : origin - (direction * (origin.Y / direction.Y));
    }

    private void PutEnergyBall(EnergyBallManager.Kind kind) => ForEachBuilder(kind, static (builder, kind) => builder.PutEnergyBall(kind));

    private void ShowSelected(bool value, Color color)
    {
        (m_SelectedValue, selectedColor) = (value, color);
        ForEachBuilder((value, color), static (builder, look) => builder.SetSelectedParameters(look.value, look.color));
    }

    private void ForEachBuilder<T>(T value, Action<CityBlockBuilder, T> action)
    {
        foreach (CityBlockBuilder builder in m_BuilderDictionary.Values)
        {
            action(builder, value);
        }
    }

    private void UpdateLongTap()
    {
        if (!Has(BlockFlag.LongTapCheck))
        {
            return;
        }

        // Of two fingers that turn or zoom the map one may rest.
        if (EngineHost.Current.Input.Fingers.Count > 1)
        {
            SetFlag(ref m_BlockFlag, BlockFlag.LongTapCheck, false);
        }
        else if (Time.RealElapsed - m_LastTapTime > LongTapDuration)
        {
            SetFlag(ref m_BlockFlag, BlockFlag.LongTapCheck, false);
            SetFlag(ref m_BlockFlag, BlockFlag.LongTapMode, true);
            onPointerLongClick.Call(uniqId, clickedPosition);
        }
    }
}
