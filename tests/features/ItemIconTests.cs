/*
 * Checks that an item icon keeps following the content bound to it: a test changes the
 * ItemIconContent after a single Setup of the icon, steps some frames and reads the widgets. The
 * constructor puts up the loaders, the master tables and the texts before it instantiates the icon
 * prefab, and holds on to the picture's RawImage for the later checks.
 */
using App.General;
using App.UI;
using App.Work;
using Engine;
using Fwk.Resource;
using Xunit;

namespace Tests;

public sealed class ItemIconTests : EngineTest
{
    private readonly ItemIcon m_Icon;
    private readonly RawImage m_Picture;

    public ItemIconTests()
    {
        new GameObject("Loader").AddComponent<ResourceLoader>();
        new GameObject("Icons").AddComponent<TextureLoader>();
        MasterTables.Load(Host);
        new GameObject("Texts").AddComponent<LocalizeManager>();
        m_Icon = GameObject.Instantiate(Host.Content.Load<GameObject>("Prefabs/UI/Icons/ItemIcon")!).GetComponent<ItemIcon>()!;
        m_Picture = Host.FindShown("Picture").GetComponent<RawImage>()!;
    }

    [Fact]
    public void AReusedCellNeverGetsAnEarlierPicture()
    {
        // The second item arrives one frame after the first, while the first picture may still be
        // loading. Five frames later the picture of 311000001 has to stand, whichever load ended
        // last.
        ItemIconContent content = new();
        content.Setup(Make(310000001));
        m_Icon.Setup(content, ItemIcon.DisplayType.LimitCount, true);
        Step();
        content.Setup(Make(311000001));
        Step();
        Step(4);
        Assert.Equal("ItemIcon_000000004", m_Picture.Texture?.Name);

        content.Setup(Make(310000002));
        Step();
        // Null follows the third item just as closely, so a late picture of 310000002 would show
        // up here.
        content.Setup(null);
        Step(5);
        Assert.Null(m_Picture.Texture);
        Assert.False(m_Picture.Enabled);
        Assert.Equal("", Host.FindShown("Title").GetComponent<Text>()!.Content);
    }

    [Fact]
    public void ItMarksWhatIsWornWhatIsFullAndWhatCantBeChosen()
    {
        Text number = Host.FindShown("Number").GetComponent<Text>()!;
        Image ground = Host.FindShown("Ground").GetComponent<Image>()!;
        Color normal = number.Color;
        Switch active = new() { IsOn = true };
        ItemIconContent content = new(active);
        content.Setup(ItemFactory.CreateItemWork(330000009, 1, 1, 0, false));
        m_Icon.Setup(content, ItemIcon.DisplayType.LimitCount, true);
        Step();
        Assert.Equal("1", Host.FindShown("Mark/Text").GetComponent<Text>()!.Content);
        Assert.Equal(56, Host.FindShown("Slots").GetComponent<Image>()!.RectTransform.Rect.Width);
        Assert.Equal("×2", number.Content);
        Assert.Equal(normal, number.Color);

        ItemWork potion = Make(310000001);
        // A bag filled exactly to limitCount already counts as full, which the changed colour of
        // the number tells.
        potion.SetBag(potion.limitCount);
        content.Setup(potion);
        active.IsOn = false;
        Step();
        Assert.Null(GameObject.Find("Mark"));
        Assert.NotEqual(normal, number.Color);
        Assert.Equal(0.5f, ground.Color.R, 0.01f);
        // The content isn't set up again here, so the icon has to ask the activator anew by itself
        // within a frame.
        active.IsOn = true;
        Step();
        Assert.Equal(Color.White, ground.Color);
    }

    private static ItemWork Make(int id) => ItemFactory.CreateItemWork(id, 1, false)!;

    private sealed class Switch : ItemIconContent.IActivator
    {
        public bool IsOn { get; set; }

        public bool IsActive(ItemWork itemWork) => IsOn;
    }
}
