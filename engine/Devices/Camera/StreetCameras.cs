using System;
using System.Collections.Generic;
using System.IO;
using System.Threading.Tasks;

namespace Engine;

/// <summary>Stands in for the phone's cameras: they see a drawn street, or a picture that the player has dropped on the window.</summary>
public sealed class StreetCameras : ICameras
{
    private const string Key = "Camera.Picture";
    private const string Front = "front";

    private readonly Preferences m_Preferences;

    internal StreetCameras(Preferences preferences)
    {
        m_Preferences = preferences;
    }

    public IReadOnlyList<CameraInfo> All { get; } = [new("back", false), new(Front, true)];

    /// <summary>What they see; none until the first one opens.</summary>
    internal Texture? Scene { get; private set; }

    /// <summary>How many are in use.</summary>
    internal int OpenCount { get; set; }

    public ICameraFeed Open(string id)
    {
        OpenCount++;
        if (Scene is null)
        {
            string chosen = m_Preferences.GetString(Key);
            if (chosen.Length > 0)
            {
                Show(chosen);
            }
            else
            {
                ShowStreet();
            }
        }

        return new StreetFeed(this, id == Front);
    }

    /// <summary>Has them see a picture from now on, also in the next game; without one that can be read, the street.</summary>
    public void Show(string file)
    {
        EngineHost host = EngineHost.Current;
        Task.Run(() =>
        {
            try
            {
                Texture picture = ImageFile.Read(File.ReadAllBytes(file));
                host.Post(() =>
                {
                    Scene = picture;
                    m_Preferences.SetString(Key, file);
                });
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or InvalidDataException)
            {
                Log.Warning($"The cameras can't show {Path.GetFileName(file)}: {failure.Message}");
                host.Post(ShowStreet);
            }
        });
    }

    private void ShowStreet()
    {
        m_Preferences.DeleteKey(Key);
        Operation<Texture> load = EngineHost.Current.Content.LoadAsync<Texture>("Textures/Camera/Street");
        load.OnCompleted(() => Scene = load.Result);
    }
}
