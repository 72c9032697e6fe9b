/*
 * Checks how TextureLoader shares icons, counts their holders and falls back to sprites. The
 * constructor writes a small content folder and then makes the two loaders that read it. Load in
 * this class notes every result in m_Got, which fills while the tests step. A texture must live
 * until its last holder has called Unload or the change of screens has done it for him.
 */
using System.Collections.Generic;
using App.General;
using Engine;
using Fwk.Resource;
using Xunit;
using static App.General.TextureLoader;

namespace Tests;

public sealed class TextureLoaderTests : ContentTest
{
    private readonly List<(Texture? Texture, Sprite? Sprite)> m_Got = [];
    private readonly TextureLoader m_Loader;

    public TextureLoaderTests()
    {
        const string Drawing = "<svg xmlns='http://www.w3.org/2000/svg' width='8' height='8'/>";
        // The files must exist before the loaders are made and asked for them.
        Write("Kit.xml", "<kit/>");
        Write("Textures/Icons/Items/Sword.svg", Drawing);
        Write("Sprites/Stone.svg", Drawing);
        Write("Data/MagicItemIconDicitonarySettings.xml", "<SpriteStringDictionarySetting><setting sprite='Stone'/></SpriteStringDictionarySetting>");
        new GameObject("Loader").AddComponent<ResourceLoader>();
        m_Loader = new GameObject("Icons").AddComponent<TextureLoader>();
    }

    [Fact]
    public void AllWhoShowAnIconShareItUntilTheLastGivesItBack()
    {
        TextureHandle? first = Load("Sword");
        TextureHandle? second = Load("Sword");
        Assert.Same(first, second);
        Step(3);
        Texture sword = m_Got[0].Texture!;
        Assert.Equal([(sword, null), (sword, null)], m_Got);

        Unload(ref first);
        Assert.Null(first);
        // One of two holders has given it back, so the texture has to stay.
        Assert.False(sword.IsDestroyed);
        // Unload sets the variable to null, so a copy is needed to use the handle afterwards.
        TextureHandle stale = second!;
        Unload(ref second);
        Assert.True(sword.IsDestroyed);
        // Whoever subscribes to a handle that has been given back may be told nulls, but not the
        // destroyed texture.
        stale.onLoaded += (texture, sprite) => Assert.True(texture is null && sprite is null);
        // The variable is null by now, and a second Unload has to bear that.
        Unload(ref second);
    }

    [Fact]
    public void AChangeOfScreensTakesWhatBelongsToTheScreen()
    {
        TextureHandle? resident = Load("Sword", dependsOnSequence: false);
        Load("Sword");
        Step(3);
        Texture sword = m_Got[0].Texture!;
        m_Loader.UnloadAllDependsOnSequence();
        // The resident holder keeps it. That its Unload then destroys the texture shows that the
        // screen's share was given up.
        Assert.False(sword.IsDestroyed);
        Unload(ref resident);
        Assert.True(sword.IsDestroyed);
    }

    [Fact]
    public void AnIconThatIsDroppedWhileItLoadsAndAskedForAgainIsHeldOnce()
    {
        TextureHandle? dropped = Load("Sword");
        // No frame has passed, so the icon is still loading. The dropped request must neither
        // report nor count as a holder, or the single Unload below would not destroy the texture.
        Unload(ref dropped);
        TextureHandle? again = Load("Sword");
        Step(3);
        Texture sword = Assert.Single(m_Got).Texture!;
        Unload(ref again);
        Assert.True(sword.IsDestroyed);
    }

    [Fact]
    public void ASpriteOfItsNameStandsInForAMissingItem()
    {
        Load("Stone");
        Load("Nothing");
        Load("");
        m_Loader.Load("Stone", TextureKind.IconSkins, true).onLoaded += (texture, sprite) => m_Got.Add((texture, sprite));
        Step(6);
        // All four requests are answered, even the three that find nothing. The sprite stands in
        // for an item, but not for a skin of the same name.
        Assert.Equal(4, m_Got.Count);
        Assert.Single(m_Got, got => got.Sprite?.Name == "Stone");
        Assert.DoesNotContain(m_Got, got => got.Texture is not null);
    }

    private TextureHandle Load(string name, bool dependsOnSequence = true)
    {
        TextureHandle handle = m_Loader.Load(name, TextureKind.IconItems, dependsOnSequence);
        handle.onLoaded += (texture, sprite) => m_Got.Add((texture, sprite));
        return handle;
    }
}
