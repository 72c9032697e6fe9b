using App.Sound;
using Engine;

namespace App.Sequence.Development.PackedFileTest;

/// <summary>Installs the sound archives and deletes them; neither while the other runs.</summary>
public sealed class Model : Component
{
    private static readonly string[] s_CueSheets = ["CueSheet_Common", "CueSheet_Battle", "CueSheet_Field"];

    public Status status { get; private set; }

    public bool isBusy => status is Status.INSTALLING or Status.UNINSTALLING;

    public void Install()
    {
        if (isBusy)
        {
            return;
        }

        status = Status.INSTALLING;
        SoundManager.instance.Install(() =>
        {
            foreach (string sheet in s_CueSheets)
            {
                SoundManager.instance.LoadCueSheet(sheet);
            }

            status = Status.COMPLETE;
        });
    }

    public void Uninstall()
    {
        if (!isBusy)
        {
            status = Status.UNINSTALLING;
            SoundManager.instance.ClearCache(() => status = Status.REMOVED);
        }
    }
}
