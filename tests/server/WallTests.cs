/*
 * Sends posts with photos to the server's wall and reads them back from its pages. Both tests go
 * through Post, which sends the form and returns the answer's text, the number of the new post, or
 * throws when the status is no success.
 */
using System;
using System.Linq;
using System.Net.Http;
using System.Threading.Tasks;
using Xunit;

namespace Tests.Servers;

public sealed class WallTests : ServerTest
{
    /// <summary>
    /// A photo that begins like this is accepted; the last row of the refusals below differs in the
    /// first byte.
    /// </summary>
    private static readonly byte[] s_Photo = [0xFF, 0xD8, 0xFF, 0xE0];

    private readonly HttpClient m_Client = new();

    public override void Dispose()
    {
        // The base class closes its own client and the server, so this one goes first.
        m_Client.Dispose();
        base.Dispose();
    }

    [Fact]
    public async Task TheLatestPostsHangOnTop()
    {
        // This post and the 99 after it make 100. The next is number 101, and the first must then
        // be gone from the page.
        await Post("first", s_Photo);
        for (int i = 0; i < 99; i++)
        {
            await Post("more", s_Photo);
        }

        Assert.Equal("101", await Post("<b>last</b>", s_Photo, [.. s_Photo, 1]));
        string page = await m_Client.GetStringAsync(Server.Address + "/web/wall/");
        Assert.True(page.IndexOf("&lt;b&gt;last", StringComparison.Ordinal) < page.IndexOf("more", StringComparison.Ordinal));
        Assert.DoesNotContain("first", page, StringComparison.Ordinal);
        // Photos are counted from 0, so /1 is the second one, told apart by its extra byte.
        Assert.Equal([.. s_Photo, 1], await m_Client.GetByteArrayAsync(Server.Address + "/wall/101/1"));
        Assert.Contains("/web/wall/", await m_Client.GetStringAsync(Server.Address + "/web/"), StringComparison.Ordinal);
    }

    /// <summary>
    /// Each row breaks one rule: too many letters, no photo, three photos, a wrong first byte. One
    /// and two photos are shown to pass above.
    /// </summary>
    [Theory]
    [InlineData(1001, 1, 0xFF)]
    [InlineData(1, 0, 0xFF)]
    [InlineData(1, 3, 0xFF)]
    [InlineData(1, 1, 0x89)]
    public async Task WhatIsNoPostIsRefused(int letters, int photos, byte begin) => await Assert.ThrowsAsync<HttpRequestException>(() =>
        Post(new string('a', letters), [.. Enumerable.Repeat<byte[]>([begin, 0xD8, 0xFF], photos)]));

    private async Task<string> Post(string text, params byte[][] photos)
    {
        using MultipartFormDataContent form = new() { { new StringContent(text), "text" } };
        // All photos share one field name, so their order in the form alone tells them apart.
        Array.ForEach(photos, photo => form.Add(new ByteArrayContent(photo), "photo", "photo.jpg"));
        using HttpResponseMessage answer = await m_Client.PostAsync(Server.Address + "/wall", form);
        return await answer.EnsureSuccessStatusCode().Content.ReadAsStringAsync();
    }
}
