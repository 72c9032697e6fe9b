using App.Field.Maps;
using Engine;

namespace App.Field.Environments;

/// <summary>The colour of the street images.</summary>
public sealed class TileBlockSetting : RemoteSetting<TileBlockSetting.Setting>
{
    public void Setup(EnvironmentType type, bool remoteMode) => TileBlockManager.instance?.SetEnvironmentColor(Choose(type, remoteMode).color);

    public sealed class Setting
    {
        [Authored] private Color m_Color = Color.White;

        /// <summary>Without opacity the images show themselves by night.</summary>
        public Color color => m_Color;
    }
}
