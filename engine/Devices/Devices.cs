using System;
using System.IO;

namespace Engine;

/// <summary>What a phone has and a desktop lacks. Each device is a stand-in, which a test replaces.</summary>
public sealed class Devices
{
    private readonly WalkerControls m_Controls;
    private readonly HeldPhone m_Phone;
    private readonly StreetCameras m_Cameras;
    private readonly Mishaps m_Mishaps;
    private readonly PretendStore m_Store;

    internal Devices(InputSystem input, Preferences preferences, EngineOptions options)
    {
        Walker = new Walker(preferences, options.Home);
        m_Controls = new WalkerControls(input, Walker);
        m_Phone = new HeldPhone(input, Walker);
        Positioning = Walker;
        Motion = m_Phone;
        Cameras = m_Cameras = new StreetCameras(preferences);
        Album = new PictureFolder(options.PictureFolder ?? Path.Combine(options.DataFolder, "Pictures"));
        Permissions permissions = new();
        Permissions = permissions;
        m_Mishaps = new Mishaps(input, Walker, permissions);
        Store = m_Store = new PretendStore(preferences);
    }

    /// <summary>For development: F6 refuses the player's place and grants it again, F7 loses the signal and finds it, F8 jumps.</summary>
    public bool HasMishaps { get; set; }

    /// <summary>The player on his way, unless <see cref="Positioning"/> is something else.</summary>
    public Walker Walker { get; }

    /// <summary>Where the walker goes; none while no map shows.</summary>
    public IMapView? Map { get; set; }

    public IPositioning Positioning { get; set; }

    /// <summary>Compass, gyroscope and accelerometer.</summary>
    public IMotionSensors Motion { get; set; }

    public ICameras Cameras { get; set; }

    public IPhotoAlbum Album { get; set; }

    public ISocial Social { get; set; } = new NoSocial();

    public IPermissions Permissions { get; set; }

    public IClipboard Clipboard { get; set; } = new OwnClipboard();

    public IBrowser Browser { get; set; } = new SystemBrowser();

    public IAttribution Attribution { get; set; } = new NoAttribution();

    public IStore Store { get; set; }

    /// <summary>Where a product of the pretend store is paid, or left. Without one nothing is sold.</summary>
    public Action<string, Action<Payment>>? Till { get => m_Store.Till; set => m_Store.Till = value; }

    public ISystemBars SystemBars { get; set; } = new NoSystemBars();

    /// <summary>Cut-outs and round corners of the display.</summary>
    public ISafeArea SafeArea { get; set; } = new WholeScreen();

    internal void Run()
    {
        m_Controls.Run(Map);
        m_Phone.Run(m_Cameras.OpenCount > 0);
        if (HasMishaps)
        {
            m_Mishaps.Run();
        }
    }
}
