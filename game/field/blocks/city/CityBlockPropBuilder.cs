using System;
using System.Collections.Generic;
using System.Numerics;
using App.Sound;
using Fwk.Math;

namespace App.Field.Maps;

/// <summary>What stands on the piece of a city block that lies in one tile. It springs up, and folds flat when something else comes in its place.</summary>
public sealed class CityBlockPropBuilder : IBuilder
{
    /// <summary>Shares of a movement a second.</summary>
    private const float Speed = 10;

    /// <summary>How high props shoot up before they settle.</summary>
    private const float Overshoot = 2;

    private readonly List<CityBlockPropRenderer> m_RendererList = [];
    private readonly List<Vector3> m_Places = [];
    private readonly CityBlockBuilder m_Behaviour;
    private VisibleFlag m_VisibleFlag = VisibleFlag.All & ~VisibleFlag.Activation;
    private bool m_Delay;
    private float m_Ratio;
    private Phase m_Phase;
    private Phase m_NextPhase;
    private int m_PrefabId;
    private Vector2d? m_Location;
    private string m_BlockId = "";
    private RemoteViewType m_RemoteViewType;

    public CityBlockPropBuilder(CityBlockBuilder behaviour) => m_Behaviour = behaviour;

    /// <summary>All of them have to hold for props to stand there.</summary>
    [Flags]
    public enum VisibleFlag
    {
        None = 0,

        /// <summary>They are built.</summary>
        Activation = 1,

        /// <summary>No other screen needs the room.</summary>
        Battle = 2,

        /// <summary>They are seen from the street. From above they are prints on the ground.</summary>
        ZoomLevel = 4,
        All = Activation | Battle | ZoomLevel,
    }

    private enum Phase
    {
        None,
        Close,
        Open,

        /// <summary>Back to its own height.</summary>
        OpenR,
    }

    public string name => "PropBuilder:" + m_Behaviour.Name;

    /// <summary>Where its props stand, from the tile's middle.</summary>
    public IReadOnlyList<Vector3> places => m_Places;

    /// <summary>It is seen from above.</summary>
    public bool isPrint => !HasFlagOR(m_VisibleFlag, VisibleFlag.ZoomLevel);

    /// <summary>No other screen needs the room.</summary>
    public bool hasRoom => HasFlagOR(m_VisibleFlag, VisibleFlag.Battle);

    private bool isVisible => HasFlagAND(m_VisibleFlag, VisibleFlag.Activation | VisibleFlag.Battle);

    public static void SetFlag(ref VisibleFlag e, VisibleFlag f, bool on) => e = on ? e | f : e & ~f;

    public static bool HasFlagAND(VisibleFlag e, VisibleFlag f) => (e & f) == f;

    public static bool HasFlagOR(VisibleFlag e, VisibleFlag f) => (e & f) != 0;

    /// <param name="prefabId">Which props; 0 for none.</param>
    /// <param name="location">Where the block's shop stands, if it has one.</param>
    /// <param name="blockId">The block.</param>
    /// <param name="tap">They come by a tap, with a sound.</param>
    /// <param name="instant">They are there at once.</param>
    public void Startup(int prefabId, Vector2d? location, string blockId, bool tap, bool instant)
    {
        (m_PrefabId, m_Location, m_BlockId) = (prefabId, location, blockId);
        (m_Delay, m_Ratio, m_Phase, m_NextPhase) = (false, 0, Phase.None, Phase.None);
        m_Behaviour.OnLookChanged();
        bool isAnimated = (tap || !instant) && prefabId != 0;
        if (isAnimated && isVisible)
        {
            m_Delay = true;
            m_Phase = Phase.Close;
        }
        else
        {
            Remove();
            m_NextPhase = isAnimated ? Phase.Open : Phase.None;
            if (prefabId != 0)
            {
                AddBuild();
            }
        }

        if (isAnimated && tap)
        {
            SoundManager.instance.Play("SE_APPEAR_PROPS");
        }
    }

    public void Build()
    {
        if (MeshBuilder.instance is not { } meshBuilder || m_Behaviour.meshVertices is not { } vertices)
        {
            return;
        }

        Vector3? shop = m_Location is { } location && MapLocationObserver.instance is { } observer
            ? Convert.CalculateWorldPosition(observer.centerLocation, location) - m_Behaviour.Transform.Position
            : null;
        meshBuilder.CreateMeshOfProps(
            m_RendererList, m_Places, m_PrefabId, shop, m_BlockId, vertices, m_Behaviour.meshIndices!, m_Behaviour.aabb, m_RemoteViewType, m_Behaviour.Transform);
        SetVisible(VisibleFlag.Activation, true);
        (m_Phase, m_NextPhase) = (m_NextPhase, Phase.None);
        m_Behaviour.OnLookChanged();
        if (m_Phase == Phase.None)
        {
            SetScale(Vector3.One);
        }
    }

    /// <summary>True while it springs up or folds.</summary>
    public bool UpdateRenderer(CityBlockUpdateParameters updateParameters)
    {
        if (m_Phase == Phase.None || !isVisible)
        {
            return false;
        }

        m_Ratio = float.Min(m_Ratio + (updateParameters.deltaTime * Speed), 1);
        SetScale(new Vector3(1, m_Phase switch { Phase.Close => (1 - m_Ratio) * Overshoot, Phase.Open => m_Ratio * Overshoot, _ => Overshoot - m_Ratio }, 1));
        if (m_Ratio < 1)
        {
            return true;
        }

        m_Ratio = 0;
        switch (m_Phase)
        {
            case Phase.Open:
                m_Phase = Phase.OpenR;
                break;
            case Phase.Close:
                m_Phase = Phase.None;
                Remove();
                if (m_Delay)
                {
                    m_NextPhase = Phase.Open;
                    AddBuild();
                }

                break;
            default:
                m_Phase = Phase.None;
                break;
        }

        return m_Phase != Phase.None;
    }

    public void SetVisible(VisibleFlag flag, bool value)
    {
        SetFlag(ref m_VisibleFlag, flag, value);
        m_Behaviour.OnLookChanged();
        foreach (CityBlockPropRenderer renderer in m_RendererList)
        {
            renderer.Show(isVisible, isPrint);
        }
    }

    public void SetMaterial(RemoteViewType remoteViewType)
    {
        m_RemoteViewType = remoteViewType;
        foreach (CityBlockPropRenderer renderer in m_RendererList)
        {
            renderer.SetMaterial(remoteViewType);
        }
    }

    public void AddBuild() => MeshBuilderDirector.AddIfExist(this, MeshBuilderDirector.Priority.Medium);

    /// <summary>It isn't built any more, and what is there shows no longer.</summary>
    public void RemoveBuild()
    {
        SetVisible(VisibleFlag.Activation, false);
        MeshBuilderDirector.RemoveIfExist(this);
    }

    public void DestroyMeshes()
    {
        m_Places.Clear();
        if (MeshBuilder.instance is { } meshBuilder)
        {
            meshBuilder.DestroyMesh(m_RendererList);
        }
    }

    /// <summary>Nothing is left, and nothing comes.</summary>
    public void Remove()
    {
        RemoveBuild();
        DestroyMeshes();
    }

    private void SetScale(Vector3 scale)
    {
        foreach (CityBlockPropRenderer renderer in m_RendererList)
        {
            renderer.SetScale(scale);
        }
    }
}
