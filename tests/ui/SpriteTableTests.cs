/*
 * Checks the sprite tables that content defines in XML, from plain lists to dictionaries keyed by
 * number or by string. The constructor writes two SVG sprites and one XML file for each table
 * type, so every test starts from the same data. The tests then load a table through the host's
 * content and either push a sprite into the shared image or read it back through out parameters.
 * Star carries the colour and scale, while Old has neither.
 */
using System.Numerics;
using Engine;
using Fwk.Graphics.UI;
using Xunit;

namespace Tests;

/// <summary>The tables as content writes them.</summary>
public sealed class SpriteTableTests : ContentTest
{
    /// <summary>
    /// xUnit builds a new instance for each test case, so what one case puts on this image does not
    /// reach the next.
    /// </summary>
    private readonly Image m_Image;

    public SpriteTableTests()
    {
        Write("Sprites/Old.svg", "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 8 8\"/>");
        Write("Sprites/Rank/Star.svg", "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 8 8\"/>");
        Write("Data/SpriteSetting.xml", """<SpriteSetting sprites="Old, Rank/Star"/>""");
        // The settings in these two carry no id, so their position counts: Old is 0 and Star is 1.
        // The plain list above follows the same order.
        foreach (string index in new[] { "SpriteColorSetting", "SpriteColorScaleSetting" })
        {
            Write($"Data/{index}.xml", $"""<{index}><setting sprite="Old"/><setting sprite="Rank/Star" {Look(index)}/></{index}>""");
        }

        foreach (string dictionary in new[] { "Sprite", "SpriteColor", "SpriteScale", "SpriteColorScale" })
        {
            string name = dictionary + "DictionarySetting";
            Write($"Data/{name}.xml", $"""<{name}><setting id="9" sprite="Old"/><setting id="1" sprite="Rank/Star" {Look(name)}/></{name}>""");
        }

        // The first setting has the id "1". The second has none and is found as "Star", the last
        // part of its path.
        Write("Data/SpriteStringDictionarySetting.xml", """<SpriteStringDictionarySetting><setting id="1" sprite="Old"/><setting sprite="Rank/Star"/></SpriteStringDictionarySetting>""");
        m_Image = new GameObject("Image", isRect: true).AddComponent<Image>();
    }

    [Theory]
    [InlineData(typeof(SpriteSetting), false, false)]
    [InlineData(typeof(SpriteColorSetting), true, false)]
    [InlineData(typeof(SpriteColorScaleSetting), true, true)]
    [InlineData(typeof(SpriteDictionarySetting), false, false)]
    [InlineData(typeof(SpriteColorDictionarySetting), true, false)]
    [InlineData(typeof(SpriteScaleDictionarySetting), false, true)]
    [InlineData(typeof(SpriteColorScaleDictionarySetting), true, true)]
    public void AnEntryShowsAndAnUnknownOneLeavesTheImageAlone(System.Type type, bool hasColor, bool hasScale)
    {
        // The table types are called through dynamic because one test body serves them all. The
        // cast to object below keeps the assertion itself bound at compile time.
        dynamic table = Host.Content.Load<DataAsset>($"Data/{type.Name}")!;
        Assert.IsType(type, (object)table);

        Assert.True(table.SetSprite(m_Image, 1));
        AssertShown();
        Assert.False(table.SetSprite(m_Image, -1));
        Assert.False(table.SetSprite(m_Image, 2));
        // This table type answers an unknown id by clearing the sprite and setting the scale back
        // to one. The others keep what the image showed.
        if (type == typeof(SpriteScaleDictionarySetting))
        {
            Assert.Null(m_Image.Sprite);
            Assert.Equal(Vector3.One, m_Image.Transform.LocalScale);
        }
        else
        {
            AssertShown();
        }

        Assert.Equal("", Faults);

        void AssertShown()
        {
            Assert.Equal("Star", m_Image.Sprite?.Name);
            Assert.Equal(hasColor ? new Color(1, 0, 0) : Color.White, m_Image.Color);
            Assert.Equal(hasScale ? new Vector3(2) : Vector3.One, m_Image.Transform.LocalScale);
        }
    }

    [Fact]
    public void WhatIsUnknownReadsAsNothing()
    {
        Assert.Null(Load<SpriteSetting>().GetSprite(-1));
        Assert.False(Load<SpriteDictionarySetting>().GetSprite(out Sprite? sprite, 5));
        Assert.Null(sprite);
        Assert.False(Load<SpriteColorScaleDictionarySetting>().GetSprite(out sprite, out Color color, out Vector3 scale, 5));
        // A failed lookup still fills its out parameters: no sprite, a clear colour and a scale of
        // one.
        Assert.Equal((null, Color.Clear, Vector3.One), (sprite, color, scale));
        Assert.True(Load<SpriteColorDictionarySetting>().GetSprite(out sprite, out color, 1));
        Assert.Equal(("Star", new Color(1, 0, 0)), (sprite!.Name, color));
    }

    [Fact]
    public void ASpriteWithoutAWrittenIdIsFoundByItsName()
    {
        SpriteStringDictionarySetting table = Load<SpriteStringDictionarySetting>();
        Assert.True(table.SetSprite(m_Image, "Star"));
        Assert.True(table.GetSprite(out Sprite? sprite, "1"));
        Assert.Equal("Old", sprite!.Name);
        // Old has a written id, so its name is no key, and the failed call leaves Star on the
        // image.
        Assert.False(table.SetSprite(m_Image, "Old"));
        Assert.Equal("Star", m_Image.Sprite!.Name);
    }

    /// <summary>
    /// Derives the attributes from the table's name: SpriteColorScaleSetting gets both color and
    /// scale, SpriteSetting gets an empty string.
    /// </summary>
    private static string Look(string name) =>
        (name.Contains("Color", System.StringComparison.Ordinal) ? "color=\"#FF0000\" " : "") + (name.Contains("Scale", System.StringComparison.Ordinal) ? "scale=\"2\"" : "");

    private T Load<T>()
        where T : DataAsset => Host.Content.Load<T>($"Data/{typeof(T).Name}")!;
}
