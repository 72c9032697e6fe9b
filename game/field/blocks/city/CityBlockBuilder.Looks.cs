using System.Numerics;
using Engine;
using Fwk.Math;

namespace App.Field.Maps;

// How it looks: told by its block whenever that changes.
public sealed partial class CityBlockBuilder
{
    private bool m_EdgeMode;
    private Color m_OutlineColor = Color.White;
    private Color m_EnvironmentColor = Color.White;
    private RemoteViewType m_RemoteViewType = RemoteViewType.Normal;
    private bool m_HasGround;

    /// <summary>How it looks has changed since the last frame, or changes by itself. Hundreds of others are left alone.</summary>
    private bool m_IsMoving = true;
    private bool m_WasRemoteMode;

    public bool isGroundVisible => m_BlockGroundRendererList.Count > 0 && m_BlockGroundRendererList[0].isVisible;

    public bool isOutlineVisible => m_BlockOutlineRendererList.Count > 0 && m_BlockOutlineRendererList[0].isVisible;

    /// <summary>Gives another piece of the same block the same edge.</summary>
    public void InitializeCopy(CityBlockBuilder dst) => dst.SetEdgeParameters(m_EdgeMode);

    /// <param name="value">The kind of ground; 0 for none.</param>
    /// <param name="clickedPosition">From where it spreads.</param>
    /// <param name="remoteViewType">How it looks while blocks are opened from afar.</param>
    /// <param name="tap">A tap has opened the block.</param>
    public void SetGroundParameters(int value, Vector3 clickedPosition, RemoteViewType remoteViewType, bool tap)
    {
        OnLookChanged();
        m_HasGround = value != 0;
        m_OutlineColor = CityBlockOutlineRenderer.GetOutLineColor(value);
        foreach (CityBlockGroundRenderer ground in m_BlockGroundRendererList)
        {
            ground.SetGround(value, clickedPosition, remoteViewType, tap);
        }
    }

    /// <summary>One that isn't built yet remembers it; see <see cref="CityBlockPropBuilder.Startup"/>.</summary>
    public void SetPropParameters(int value, Vector2d? location, string blockId, RemoteViewType remoteViewType, bool tap, bool instant)
    {
        m_RemoteViewType = remoteViewType;
        m_PropBuilder.SetMaterial(remoteViewType);
        if (meshVertices is not null)
        {
            m_PropBuilder.Startup(value, location, blockId, tap, instant);
        }
        else
        {
            m_DelayPropBuild = () => m_PropBuilder.Startup(value, location, blockId, tap, instant);
        }
    }

    /// <summary>The map's origin has moved, and this piece with its tile.</summary>
    public void OnResetPosition()
    {
        m_BlockGroundRendererList.ForEach(static ground => ground.OnResetPosition());
        m_BlockSelectedRendererList.ForEach(static selected => selected.OnResetPosition());
    }

    public void SetSelectedParameters(bool value, Color color)
    {
        OnLookChanged();
        foreach (CityBlockSelectedRenderer selected in m_BlockSelectedRendererList)
        {
            selected.SetParameters(value, color);
        }
    }

    /// <summary>The light of the time of day, and what a chosen block shows.</summary>
    public void SetEnvironmentParameters(Color color, Texture? texture)
    {
        OnLookChanged();
        m_EnvironmentColor = color;
        foreach (CityBlockGroundRenderer ground in m_BlockGroundRendererList)
        {
            ground.SetEnvironment(color);
        }

        foreach (CityBlockSelectedRenderer selected in m_BlockSelectedRendererList)
        {
            selected.SetEnvironment(texture);
        }

        ShowLamps();
    }

    public void SetRemoteModeParameters(bool value)
    {
        foreach (CityBlockGroundRenderer ground in m_BlockGroundRendererList)
        {
            ground.SetRemoteMode(value);
        }
    }

    public void SetRemoteView(RemoteViewType remoteViewType)
    {
        m_RemoteViewType = remoteViewType;
        foreach (CityBlockGroundRenderer ground in m_BlockGroundRendererList)
        {
            ground.SetTexture(remoteViewType);
        }

        m_PropBuilder.SetMaterial(remoteViewType);
    }

    /// <summary>Whether it has the rim of a block that can be opened.</summary>
    public void SetEdgeParameters(bool value)
    {
        OnLookChanged();
        m_EdgeMode = value;
    }

    /// <summary>Hides its props and lamps while another screen needs the room.</summary>
    public void SetVisibleOfBattle(bool value)
    {
        m_PropBuilder.SetVisible(CityBlockPropBuilder.VisibleFlag.Battle, value);
        ShowLamps();
    }

    public void SetVisibleOfZoomLevel(bool prop)
    {
        m_PropBuilder.SetVisible(CityBlockPropBuilder.VisibleFlag.ZoomLevel, prop);
        ShowLamps();
    }

    /// <summary>Something of it has to be shown in the next frame.</summary>
    public void OnLookChanged() => m_IsMoving = true;

    /// <summary>Once a frame.</summary>
    public void UpdateRenderer(CityBlockUpdateParameters updateParameters)
    {
        if (!m_IsMoving && m_WasRemoteMode == updateParameters.remoteMode)
        {
            return;
        }

        m_WasRemoteMode = updateParameters.remoteMode;
        m_IsMoving = m_EdgeMode;
        foreach (CityBlockGroundRenderer ground in m_BlockGroundRendererList)
        {
            m_IsMoving |= ground.UpdateRenderer(updateParameters);
        }

        bool isShown = m_EdgeMode || (!updateParameters.remoteMode && m_HasGround);
        Color color = m_EdgeMode ? updateParameters.visitedColor : m_OutlineColor * m_EnvironmentColor;
        foreach (CityBlockOutlineRenderer outline in m_BlockOutlineRendererList)
        {
            if (isShown)
            {
                outline.UpdateRenderer(color, m_EdgeMode);
            }
            else
            {
                outline.SetRendererDisabled();
            }
        }

        foreach (CityBlockSelectedRenderer selected in m_BlockSelectedRendererList)
        {
            m_IsMoving |= selected.UpdateRenderer(updateParameters);
        }

        m_IsMoving |= m_PropBuilder.UpdateRenderer(updateParameters);
    }

    private void ShowLamps()
    {
        bool isNight = Environments.Environment.instance is { type: EnvironmentType.Nighttime };
        foreach (CityBlockLampRenderer lamps in m_LampRendererList)
        {
            lamps.Show(isNight, !m_PropBuilder.isPrint, m_PropBuilder.hasRoom);
        }
    }
}
