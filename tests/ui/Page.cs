/*
 * Sets up a camera and canvas and offers short calls that fill it. Add creates and places every
 * graphic; AddImage and AddText set what is special to them, and AddButton stacks both. Draw turns
 * SVG markup into a sprite by way of a file. Graphics are painted in the order of the calls, so
 * backgrounds must be added first.
 */
using System.Collections.Generic;
using System.IO;
using System.Numerics;
using Engine;

namespace Tests;

/// <summary>Builds an interface in code, by places that count from the upper left as the drawings of the look do.</summary>
internal sealed class Page
{
    /// <summary>
    /// Keyed by name alone: a second Draw with a known name returns the first sprite and ignores
    /// the new markup, so different drawings need different names.
    /// </summary>
    private readonly Dictionary<string, Sprite> m_Sprites = [];
    private readonly string m_Folder;

    public Page(EngineHost host, string folder)
    {
        m_Folder = Directory.CreateDirectory(Path.Combine(folder, "drawings")).FullName;
        Host = host;
        GameObject camera = new("Camera");
        Camera = camera.AddComponent<Camera>();
        Camera.Author(("m_Orthographic", true), ("m_OrthographicSize", 9.6f), ("m_Background", Read("#F7F3E8")));
        Root = new GameObject("Canvas", isRect: true);
        Canvas = Root.AddComponent<Canvas>();
        Canvas.Camera = Camera;
    }

    public EngineHost Host { get; }

    public Camera Camera { get; }

    public Canvas Canvas { get; }

    public GameObject Root { get; }

    /// <summary>
    /// Throws with the text it could not read, so a mistyped colour stops the test instead of
    /// drawing something else.
    /// </summary>
    public static Color Read(string color) => Color.TryParse(color, out Color read) ? read : throw new InvalidDataException(color);

    public Sprite Draw(string name, string attributes, string content)
    {
        if (!m_Sprites.TryGetValue(name, out Sprite? sprite))
        {
            string path = Path.Combine(m_Folder, name + ".svg");
            // The name becomes the file name, so it must be valid as one; an older file of that
            // name is overwritten.
            File.WriteAllText(path, $"<svg xmlns=\"http://www.w3.org/2000/svg\" {attributes}>{content}</svg>");
            m_Sprites[name] = sprite = Host.Sprites.Load(path);
        }

        return sprite;
    }

    /// <summary>A white rectangle with round corners, to be tinted and sliced.</summary>
    public Sprite Round(int radius)
    {
        // The 8 extra units are the part that stretches between the corners: radius 40 gives 88
        // with borders of 40.
        int size = (radius * 2) + 8;
        return Draw($"Round{radius}", $"width=\"{size}\" height=\"{size}\" data-border=\"{radius}\"", $"<rect width=\"{size}\" height=\"{size}\" rx=\"{radius}\" fill=\"#FFF\"/>");
    }

    public T Add<T>(float x, float y, float width, float height, string color = "#FFFFFF", GameObject? parent = null)
        where T : Graphic, new()
    {
        GameObject target = new(typeof(T).Name, (parent ?? Root).Transform, isRect: true);
        RectTransform rect = (RectTransform)target.Transform;
        // Anchors and pivot all sit at the parent's upper left corner. As y grows upwards there,
        // the sign is turned below: (48, 560) becomes (48, -560).
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new Vector2(0, 1);
        rect.SizeDelta = new Vector2(width, height);
        rect.AnchoredPosition = new Vector2(x, -y);
        T graphic = target.AddComponent<T>();
        graphic.Color = Read(color);
        return graphic;
    }

    public Image AddImage(float x, float y, float width, float height, string color, Sprite? sprite = null, GameObject? parent = null)
    {
        Image image = Add<Image>(x, y, width, height, color, parent);
        image.Sprite = sprite;
        // Without a left border, or without a sprite, the image is simply stretched to its size.
        image.Kind = sprite is { Border.X: > 0 } ? ImageKind.Sliced : ImageKind.Simple;
        return image;
    }

    public Text AddText(float x, float y, float width, float height, string content, float size, string color = "#24324A", Alignment align = Alignment.Center, bool lettering = false)
    {
        Text text = Add<Text>(x, y, width, height, color);
        text.Content = content;
        text.Size = size;
        text.Align = align;
        text.Lettering = lettering;
        return text;
    }

    /// <summary>A button of three layers: shadow, lip, face.</summary>
    public void AddButton(float x, float y, float width, string face, string lip, string label, string ink = "#24324A")
    {
        Sprite round = Round(40);
        // All layers have the same size, so lip and shadow show only by their offsets of 10 and
        // 22, and the button reaches down to y + 134.
        AddImage(x, y + 22, width, 112, "#24324A29", round);
        AddImage(x, y + 10, width, 112, lip, round);
        AddImage(x, y, width, 112, face, round);
        AddText(x, y, width, 112, label, 40, ink, lettering: true);
    }
}
