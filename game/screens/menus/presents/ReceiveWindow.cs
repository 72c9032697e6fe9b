using App.UI;
using Fwk.Core;

namespace App.Sequence.PresentBox;

/// <summary>Base of the windows that tell what became of the presents. A second sound follows the one of the opening.</summary>
public abstract class ReceiveWindow : KeptWindow
{
    private const float DelayOfSound = 0.3f;

    public void OnClickClose() => Decide(null);

    protected void Open(SoundSetting.Type secondSound)
    {
        Open(OnClickClose);
        SoundSetting.PlaySound(SoundSetting.Type.Popup);
        StartRoutine(this.CallAfterWaitForSeconds(DelayOfSound, SoundSetting.PlaySound, secondSound));
    }
}
