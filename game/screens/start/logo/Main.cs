/*
 * Starts the downloader's creation, if there is a downloader, and hands the view to the
 * controller, whose end leads to the loading screen.
 */
using App.General;

namespace App.Sequence.Logo;

/// <summary>The first screen, and the one to which every reset returns.</summary>
public sealed class Main : ScreenMain<View>
{
    private Controller m_Controller = null!;

    protected override void OnCreate() => m_Controller = GetComponent<Controller>()!;

    protected override void OnStart()
    {
        if (Downloader.instance is { } downloader)
        {
            StartRoutine(downloader.Create());
        }

        base.OnStart();
    }

    protected override void Setup(View view)
    {
        // Set before Setup, which enables the controller that will call it.
        m_Controller.onTimeout = () => GoTo("Loading", false);
        m_Controller.Setup(view);
    }
}
