/*
 * Plays the photo mode from the live camera picture to saving, posting or giving up the photos.
 * The constructor brings each test to the live picture; TakePicture makes the photos, and Answer
 * and Close deal with the messages on the way, which must be named in the order they come. Devices
 * and server troubles are exchanged within a test to bring about a full album, a missing
 * permission, lost depth or a lost answer. FullAlbum and Wall stand in for the phone's album and a
 * social service.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Net.Http;
using System.Numerics;
using System.Threading.Tasks;
using App.Sequence.AugmentedRealityMode;
using App.UI;
using Engine;
using Fwk.Graphics;
using Fwk.Scene;
using Server;
using SkiaSharp;
using Xunit;

namespace Tests;

/// <summary>Photographs the player's character in the street, and keeps or posts what comes out.</summary>
public sealed class PhotoTests : ServedGameTest
{
    /// <summary>
    /// Read from disk at each use, and empty as long as nothing has made the folder.
    /// </summary>
    private string[] Album => Directory.Exists(Path.Combine(DataFolder, "Pictures")) ? Directory.GetFiles(Path.Combine(DataFolder, "Pictures")) : [];

    public PhotoTests()
    {
        StartGame();
        StepToFreeMap();
        SequenceManager.instance!.RequestChange("AugmentedRealityMode", true);
        // The shutter alone isn't enough: the fade must be over and the feed must have its first
        // picture, or a test would begin too early.
        StepUntil(() => GameObject.Find("Shutter") is not null && Fade.instance is { isPlaying: false } && Host.FindShown("Feed").GetComponent<RawImage>() is { Texture: not null });
    }

    [Theory]
    [InlineData(0, 720, 1280)]
    [InlineData(1, 1280, 720)]
    public void PicturesAreTakenUprightAndSaved(int quarterTurns, int width, int height)
    {
        for (int i = 0; i < quarterTurns; i++)
        {
            Host.Hit(Key.Z);
            Step(20);
        }

        // The acquisition log is hidden during the photo mode and must be back on the map, as
        // checked at the end.
        Assert.False(AcquisitionLogManager.instance!.GameObject.IsActive);
        TakePicture();
        Host.Tap("SaveButton");
        Close("PERMISSIOIN_CAPTION_STORAGE");
        Close("AR_SUCCESS_SAVE");
        StepUntil(() => GameObject.Find("SaveButton") is null);
        // Both photos are chosen from the start, the plain one and the one with depth, so one tap
        // saves two files.
        Assert.Equal(2, Album.Length);
        foreach (string file in Album)
        {
            using SKBitmap photo = SKBitmap.Decode(file);
            Assert.Equal((width, height), (photo.Width, photo.Height));
        }

        // A back key leaves the live picture for the map.
        Step(20);
        Host.Hit(Key.Escape);
        StepUntil(() => Screen == "Home");
        Assert.True(AcquisitionLogManager.instance.GameObject.IsActive);
        Assert.Empty(Errors);
    }

    [Fact]
    public void TheStreetIsZoomedByTwoFingersAndSeenWithoutControls()
    {
        byte[] far = GetStreet();
        Host.Input.Wheel(Host.Screen.Size / 2, 2);
        Step(20);
        Assert.True(Host.FindShown("Zoom/Slider").GetComponent<Slider>()!.Value > 0);
        Assert.NotEqual(far, GetStreet());

        // The other camera sees as far, and as in a mirror.
        byte[] near = GetStreet();
        Host.Tap("Flip");
        Step(20);
        Assert.NotEqual(near, GetStreet());
        Host.Tap("Flip");
        Step(20);
        // The zoom must outlast both flips, and the same view must give the same bytes.
        Assert.Equal(near, GetStreet());
        Host.Tap("Eye");
        Assert.Null(GameObject.Find("Flip"));
        Assert.NotNull(GameObject.Find("Shutter"));
        Host.Tap("Eye");
        Host.Tap("Controls/Back");
        StepUntil(() => Screen == "Home");
        Assert.Empty(Errors);

        // ToArray makes a copy, so a later picture can't change one kept for comparison.
        byte[] GetStreet() => Host.FindShown("Feed").GetComponent<RawImage>()!.Texture!.Pixels.ToArray();
    }

    [Fact]
    public void PhotosAreNeverLostUnasked()
    {
        TakePicture();
        // Twice, because a "no" must leave the photos as they were and the question must come
        // again at the next back key.
        for (int i = 0; i < 2; i++)
        {
            Host.Hit(Key.Escape);
            Answer("AR_NO_SAVE_CHECK", "NoButton");
        }

        // Room for one of the two photos: the first is taken, the second refused, and that is
        // enough for the error. The photos stay on the screen for another try.
        Host.Devices.Album = new FullAlbum(room: 1);
        Host.Tap("SaveButton");
        Close("PERMISSIOIN_CAPTION_STORAGE");
        Close("AR_ERROR_SAVE");
        ((Permissions)Host.Devices.Permissions).Change(Permission.Storage, false);
        Step(2);
        Host.Tap("SaveButton");
        Close("PERMISSIOIN_CAPTION_STORAGE");
        // With the permission withdrawn the game offers the settings instead of saving; "no" leads
        // back to the photos.
        Answer("AR_SETTING_ANDROID_STORAGE", "NoButton");
        Host.Tap("PhotoPortrait/BackButton");
        Answer("AR_NO_SAVE_CHECK", "YesButton");
        StepUntil(() => GameObject.Find("SaveButton") is null);
        Assert.Empty(Errors);
    }

    [Fact]
    public void WithoutDepthOnePhotoIsLeft()
    {
        // The photo with depth can't be made when this request fails, so only the plain one may be
        // chosen.
        Server.Trouble.Break("/depth", Breakdown.Crash);
        Host.Tap("Shutter");
        Close("ERROR_DEPTH_AR");
        Assert.Equal((true, false), (Host.FindShown("Plain/Choice").GetComponent<Toggle>()!.IsOn, Host.FindShown("Deep/Choice").GetComponent<Toggle>()!.IsInteractable));
        Host.Tap("Plain/Choice");
        // With the last photo deselected there is nothing to save. The next tap chooses it again.
        Assert.False(Host.FindShown("SaveButton").GetComponent<Selectable>()!.IsInteractable);
        Host.Tap("Plain/Choice");
        Host.Tap("SaveButton");
        Close("PERMISSIOIN_CAPTION_STORAGE");
        Close("AR_SUCCESS_SAVE");
        Assert.Single(Album);
    }

    [Fact]
    public void APostTellsNobodyWhereItWasTaken()
    {
        TakePicture();
        Host.Tap("PostButton");
        Close("ERROR_SOCIAL_LOGIN");

        Wall wall = new();
        Host.Devices.Social = wall;
        Host.Tap("PostButton");
        StepUntil(() => GameObject.Find("PostPanel") is not null && GameObject.Find("NoButton") is not null);
        // Leaving the panel must post nothing: Wall gathers the pictures of all posts, so the two
        // counted below come from the single post after this.
        Host.Hit(Key.Escape);
        StepUntil(() => GameObject.Find("PostPanel") is null);
        Write("Hi! ");
        Close("PERMISSIOIN_CAPTION_STORAGE");
        Close("AR_SUCCESS_SUBMIT");
        StepUntil(() => GameObject.Find("SaveButton") is null);
        // The game adds a text from the server's tables to what the player wrote.
        Assert.Equal("Hi! " + LocalizeManager.instance!.GetServerText(9100000), wall.Text);
        Assert.Equal(2, wall.Pictures.Count);
        Assert.All(wall.Pictures, picture => Assert.True(picture.AsSpan().IndexOf("Exif"u8) < 0));
        // The marker is looked for in each saved file as well, where it must be present; only the
        // posted pictures go without it.
        Assert.All(Album, file => Assert.True(File.ReadAllBytes(file).AsSpan().IndexOf("Exif"u8) > 0));
        Assert.Empty(Errors);
    }

    [Fact]
    public async Task PostsHangOnAPageOfTheServers()
    {
        Host.Devices.Social = new Desktop.TownWall();
        TakePicture();

        // The answer is lost, and the player tries again: he means the same post.
        string text = "Hi! " + new string('a', 2000);
        // The server carries out the post but its answer doesn't arrive, so the game reports an
        // error for something that did happen.
        Server.Trouble.Break("/wall", Breakdown.LostAnswer);
        Write(text);
        Close("PERMISSIOIN_CAPTION_STORAGE");
        Close("AR_ERROR_SUBMIT");
        // The same text again. No storage message comes before the success this time.
        Write(text);
        Close("AR_SUCCESS_SUBMIT");
        using HttpClient client = new();
        string page = await client.GetStringAsync(Server.Address + "/web/wall/");
        Assert.Contains("Hi! ", page, StringComparison.Ordinal);
        Assert.Contains("/wall/1/1", page, StringComparison.Ordinal);
        // A second post under its own number would mean that the repeated one wasn't recognised.
        Assert.DoesNotContain("/wall/2/", page, StringComparison.Ordinal);
        Assert.Empty(Errors);
    }

    /// <summary>The street, the figures, the depth and the two photos made of them, all equally large.</summary>
    [Fact]
    public void TheLayersOfAShotCanBeKept()
    {
        TakePicture();
        List<byte[]> saved = [];
        SequenceManager.instance!.GameObject.GetComponentInChildren<Controller>()!.SaveImages(Enum.GetValues<Controller.SaveTarget>(), files => saved = files);
        // The callback replaces the empty list once all images are there.
        StepUntil(() => saved.Count > 0);
        SKBitmap[] layers = [.. saved.Select(SKBitmap.Decode)];
        Assert.Equal(Enumerable.Repeat((720, 1280), 5), layers.Select(static layer => (layer.Width, layer.Height)));

        // Nothing is drawn here, so the figures are missing; and nothing stands before them.
        Assert.Equal(layers[0].Pixels, layers[3].Pixels);
        Assert.Equal([SKColors.Black], layers[1].Pixels.Distinct());
        Assert.Equal([SKColors.White], layers[2].Pixels.Distinct());
    }

    /// <summary>To see it better, and back to its card.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void ATouchedPhotoGrowsOutOfItsCard(int quarterTurns)
    {
        for (int i = 0; i < quarterTurns; i++)
        {
            Host.Hit(Key.Z);
            Step(20);
        }

        TakePicture();
        RectTransform card = (RectTransform)Host.FindShown("Deep/Picture").Transform;
        Host.Tap("Deep/Street");
        RectTransform photo = (RectTransform)Host.FindShown("FullScreen/Photo").Transform;
        Vector3 middle = photo.Parent!.Position;
        // Just after the tap the photo is still nearer to its card than the card is to the middle,
        // and narrower than its final 1080.
        Assert.True(Vector3.Distance(photo.Position, card.Position) < Vector3.Distance(card.Position, middle));
        Assert.InRange(photo.Rect.Width, card.Rect.Width, 1000);
        Host.PlayFor(0.5f);
        // Half a second is enough for the whole way, and for the way back below.
        Assert.Equal((middle, 1080), (photo.Position, photo.Rect.Width));
        Host.Hit(Key.Escape);
        Host.PlayFor(0.5f);
        Assert.Null(GameObject.Find("FullScreen"));
        Assert.NotNull(GameObject.Find("SaveButton"));
    }

    private void TakePicture()
    {
        Host.Tap("Shutter");
        // The button shows before it can be used; it becomes usable when the photos are ready.
        StepUntil(() => GameObject.Find("SaveButton")?.GetComponent<Selectable>() is { IsInteractable: true });
        Step(20);
    }

    /// <summary>
    /// Returns right after the post is confirmed; the caller then closes the messages that follow.
    /// The panel counts as open only when its YesButton shows too.
    /// </summary>
    private void Write(string text)
    {
        Host.Tap("PostButton");
        StepUntil(() => GameObject.Find("PostPanel") is not null && GameObject.Find("YesButton") is not null);
        Host.Tap("PostPanel/Message");
        Host.Input.Type(text);
        Step();
        Host.Tap("YesButton");
    }

    private void Close(string textId) => Answer(textId, "CloseButton");

    /// <summary>Waits for that message, and answers it.</summary>
    private void Answer(string textId, string button)
    {
        // Looked up by id, so the check fits whatever language the game runs in. The whole text
        // must match.
        string message = LocalizeManager.instance!.GetClientText(textId);
        StepUntil(() => DialogTest.OpenDialogs.Any(dialog => dialog.GetComponentsInChildren<Text>().Exists(text => text.Content == message)) && GameObject.Find(button) is not null);
        Host.Tap(button);
        // The message must be gone before going on, or a second Answer to the same question would
        // find the old dialog.
        StepUntil(() => !DialogTest.OpenDialogs.Any(dialog => dialog.GetComponentsInChildren<Text>().Exists(text => text.Content == message)));
        Step(20);
    }

    /// <summary>
    /// Takes as many photos as there is room for and answers null with an error for the rest.
    /// </summary>
    private sealed class FullAlbum(int room) : IPhotoAlbum
    {
        private int m_Room = room;

        /// <summary>
        /// The room is counted when the posted answer runs, not when Save is called: with room 1
        /// the first answer names a file and leaves 0, the second is null.
        /// </summary>
        public void Save(byte[] jpeg, GeoPlace place, Action<string?, string?> answer) =>
            EngineHost.Current.Post(() => answer(m_Room-- > 0 ? "photo.jpg" : null, "full"));
    }

    private sealed class Wall : ISocial
    {
        /// <summary>
        /// Having a session spares the game the login, which would throw here.
        /// </summary>
        public string Session => "s";

        public string Text { get; private set; } = "";

        public List<byte[]> Pictures { get; } = [];

        public void Login(Action<string?, string?> answer) => throw new NotSupportedException();

        public void Logout()
        {
        }

        public void Post(string session, string text, string[] hashtags, string? image1, string? image2, Action<string?, string?> answer)
        {
            Text = text;
            // Missing images are null and dropped. The others come as file addresses and are read
            // within the call, before the game hears of success.
            Pictures.AddRange(new[] { image1, image2 }.OfType<string>().Select(file => File.ReadAllBytes(new Uri(file).LocalPath)));
            EngineHost.Current.Post(() => answer("1", null));
        }
    }
}
