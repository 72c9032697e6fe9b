/*
 * Renders the player's figure with different skins and recognises each by a colour of its jacket.
 * Look sets the skin in GameWork, instantiates the picture, waits for its image and reads the
 * pixels back from the render texture. It destroys the picture before it returns, so the looks can
 * be compared for what they leave on the graphics card.
 */
using System.Linq;
using App.Network.Entity.Player;
using App.Work;
using Engine;
using Fwk.Resource;
using Xunit;

namespace Tests;

/// <summary>Pictures of the player's own figure.</summary>
public sealed class PlayerPictureTests : WindowTest
{
    private readonly GameObject m_Page;

    public PlayerPictureTests()
    {
        MasterTables.Load(Host);
        new GameObject("State").AddComponent<GameWork>().InitializeWork();
        m_Page = new GameObject("Page", isRect: true);
        m_Page.AddComponent<ResourceLoader>();
        m_Page.AddComponent<Canvas>();
    }

    [Fact]
    public void TheyShowWhatThePlayerWearsAndLeaveNothingBehind()
    {
        Assert.Equal((true, false), Look(109010301));
        // Counted after the first look, so what stays loaded from then on is part of the measure.
        // Another skin and a return to the first one must end at the same count.
        int count = CountOnCard();
        Assert.Equal((false, true), Look(109090101));
        Assert.Equal((true, false), Look(109010301));
        Assert.Equal(count, CountOnCard());
        Assert.Empty(Errors);

        // Whether there is the green of the one jacket, and the violet of the other.
        (bool IsGreen, bool IsViolet) Look(int look)
        {
            GameWork.instance!.ReflectPlayer(new Player { id = "1", name = "Aoi", skinId = look, lvExp = 1000, rankExp = "200", pendingRankExp = "0" });
            GameObject picture = GameObject.Instantiate(Host.Content.Load<GameObject>("Prefabs/UI/PlayerPicture")!, m_Page.Transform);
            RawImage image = picture.GetComponent<RawImage>()!;
            StepUntil(() => image.Enabled);
            // Four bytes make a pixel, turned into eight hex digits with alpha last. A colour
            // counts as present if at least one pixel matches it exactly.
            string[] colors = [.. ((RenderTexture)image.Texture!).Read().Chunk(4).Select(System.Convert.ToHexString).Distinct()];
            picture.Destroy();
            // Gives the destruction two frames to take effect before anything is counted or the
            // next picture is made.
            Step(2);
            return (colors.Contains("4FB58AFF"), colors.Contains("7A5BA8FF"));
        }
    }
}
