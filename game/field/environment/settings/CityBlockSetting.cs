using App.Field.Maps;
using Engine;

namespace App.Field.Environments;

/// <summary>The colours of city blocks.</summary>
public sealed class CityBlockSetting : RemoteSetting<CityBlockSetting.Setting>
{
    public void Setup(EnvironmentType type, bool remoteMode)
    {
        Setting setting = Choose(type, remoteMode);
        CityBlockManager.instance?.SetEnvironmentColor(setting.groundColor, setting.edgeColor, setting.selectedTexture);
    }

    public sealed class Setting
    {
        [Authored] private Color m_GroundColor = Color.White;
        [Authored] private Color m_EdgeColor = Color.White;
        [Authored] private Texture? m_SelectedTexture;

        public Color groundColor => m_GroundColor;

        /// <summary>Of a block that can be opened now.</summary>
        public Color edgeColor => m_EdgeColor;

        /// <summary>What a chosen block shows.</summary>
        public Texture? selectedTexture => m_SelectedTexture;
    }
}
