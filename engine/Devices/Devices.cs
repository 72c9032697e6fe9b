namespace Engine;

/// <summary>What a phone has and a desktop lacks. Each device is a stand-in, which a test replaces.</summary>
public sealed class Devices
{
    /// <summary>Cut-outs and round corners of the display.</summary>
    public ISafeArea SafeArea { get; set; } = new WholeScreen();

    public IPositioning Positioning { get; set; } = new NoPositioning();

    /// <summary>Compass, gyroscope and accelerometer.</summary>
    public IMotionSensors Motion { get; set; } = new StillPhone();

    public IPermissions Permissions { get; set; } = new Permissions();

    public IClipboard Clipboard { get; set; } = new OwnClipboard();

    public IBrowser Browser { get; set; } = new SystemBrowser();
}
