using App.Sound;
using Environment = App.Field.Environments.Environment;

namespace App.General;

/// <summary>Plays music of the field as it sounds at this time of day. What plays already goes on.</summary>
public static class FieldMusic
{
    public static void Play(string soundId)
    {
        if (Environment.instance is { } environment)
        {
            SoundManager.instance.Play(environment.GetFieldBgmSoundId(soundId), false);
        }
    }
}
