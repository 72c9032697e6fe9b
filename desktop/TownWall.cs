using System;
using System.IO;
using System.Linq;
using System.Net.Http;
using System.Security.Cryptography;
using System.Text;
using System.Threading.Tasks;
using App.Network;
using Engine;

namespace Desktop;

/// <summary>Where a desktop's players show each other their photos: a page of the game's servers. Nobody needs an account for it.</summary>
internal sealed class TownWall : ISocial
{
    /// <summary>Waits as long as the game does for its own requests: meanwhile nothing else can be done with the photos.</summary>
    private static readonly HttpClient s_Client = new(new SocketsHttpHandler { Proxy = new OutsideProxy() }) { Timeout = TimeSpan.FromSeconds(30) };

    public string Session { get; private set; } = "";

    public void Login(Action<string?, string?> answer)
    {
        Session = "guest";
        EngineHost.Current.Post(() => answer(Session, null));
    }

    public void Logout() => Session = "";

    public void Post(string session, string text, string[] hashtags, string? image1, string? image2, Action<string?, string?> answer)
    {
        string[] photos = [.. new[] { image1, image2 }.OfType<string>()];
        Operation<string> sending = EngineHost.Current.Work(() => Send(string.Join(' ', [text, .. hashtags]), photos).GetAwaiter().GetResult());
        sending.OnCompleted(() => answer(sending.Result, sending.Error));
    }

    private static async Task<string> Send(string text, string[] photos)
    {
        using MultipartFormDataContent form = new() { { new StringContent(text), "text" } };
        using IncrementalHash content = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        content.AppendData(Encoding.UTF8.GetBytes(text));
        foreach (string photo in photos)
        {
            byte[] file = await File.ReadAllBytesAsync(photo["file://".Length..]);
            content.AppendData(file);
            form.Add(new ByteArrayContent(file), "photo", "photo.jpg");
        }

        // A second try after a lost answer is the same post.
        form.Headers.Add("x-request-id", Convert.ToHexString(content.GetHashAndReset()));
        using HttpResponseMessage answer = await s_Client.PostAsync(NetworkConfig.Server + "/wall", form);
        return await answer.EnsureSuccessStatusCode().Content.ReadAsStringAsync();
    }
}
