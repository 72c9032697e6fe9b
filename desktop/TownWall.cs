using System;
using System.IO;
using System.Linq;
using System.Net.Http;
using System.Threading.Tasks;
using App.Network;
using Engine;

namespace Desktop;

/// <summary>Where a desktop's players show each other their photos: a page of the game's servers. Nobody needs an account for it.</summary>
internal sealed class TownWall : ISocial
{
    private static readonly HttpClient s_Client = new();

    public string Session { get; private set; } = "";

    public void Login(Action<string?, string?> answer)
    {
        Session = "guest";
        EngineHost.Current.Post(() => answer(Session, null));
    }

    public void Logout() => Session = "";

    public void Post(string session, string text, string[] hashtags, string? image1, string? image2, Action<string?, string?> answer)
    {
        EngineHost host = EngineHost.Current;
        Task.Run(async () =>
        {
            (string? id, string? error) = (null, null);
            try
            {
                id = await Send(string.Join(' ', [text, .. hashtags]), [.. new[] { image1, image2 }.OfType<string>()]);
            }
            catch (Exception failure) when (failure is HttpRequestException or IOException or OperationCanceledException or InvalidOperationException)
            {
                error = failure.Message;
            }

            host.Post(() => answer(id, error));
        });
    }

    private static async Task<string> Send(string text, string[] photos)
    {
        using MultipartFormDataContent form = new() { { new StringContent(text), "text" } };
        foreach (string photo in photos)
        {
            form.Add(new ByteArrayContent(await File.ReadAllBytesAsync(new Uri(photo).LocalPath)), "photo", "photo.jpg");
        }

        using HttpResponseMessage answer = await s_Client.PostAsync(NetworkConfig.Server + "/wall", form);
        return await answer.EnsureSuccessStatusCode().Content.ReadAsStringAsync();
    }
}
