/*
 * Holds a stack of picture layers over a background; one of them, the target, takes the moves, the
 * scale and the next texture, while a separate dropdown decides what the colour sliders act on.
 * Setup must build the layers first, as nearly everything else reaches for them. Typed, stepped
 * and pinched scales all go through ScaleValue, which keeps the field, the layer and the size text
 * in agreement. A loaded picture lands on the layer that is the target when it arrives, not when
 * it was touched.
 */
using System;
using System.Globalization;
using System.Linq;
using System.Numerics;
using App.Development;
using Engine;
using Fwk.GestureRecognizers;

namespace App.Sequence.Viewer.Viewer2D;

/// <summary>Pictures over each other, each of which can be moved, scaled and coloured.</summary>
public sealed partial class View : ViewerView
{
    private const double ScaleStep = 0.1;
    private const double ScaleByPixel = 0.3;
    private const string SizeTitle = "現在の画像サイズ";

    [Authored] private RawImage[] m_Texture2D = [];
    [Authored] private Image m_BackGroundImage = null!;
    [Authored] private Text m_SizeViewText = null!;
    [Authored] private InputField m_InputSize = null!;

    /// <summary>Red, green and blue.</summary>
    [Authored] private Slider[] m_BGColorSlider = [];

    /// <summary>The ground or one of the pictures.</summary>
    [Authored] private Dropdown m_ColorChangeSelect = null!;

    /// <summary>Which picture is meant, and after all of them, which one goes.</summary>
    [Authored] private Dropdown m_TargetChangeSelect = null!;

    private Layer[] m_Layers = [];
    private int m_TargetIndex;
    private double m_ScaleValue = 1;

    private Layer target => m_Layers[m_TargetIndex];

    /// <summary>
    /// Steps are added, not multiplied: 1 becomes 1.1, then 1.2.
    /// </summary>
    public void Scale1() => ScaleValue(m_ScaleValue + ScaleStep);

    public void Scale2() => ScaleValue(m_ScaleValue - ScaleStep);

    /// <summary>What is no number changes nothing.</summary>
    public void ScaleInputChange(string text) =>
        ScaleValue(double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double value) && double.IsFinite(value) ? value : m_ScaleValue);

    public void TexturePosReset() => target.position = Vector2.Zero;

    public void OnDrag(FingerDragGesture gesture)
    {
        if (gesture.StartSelection is null)
        {
            // Turns screen lengths into canvas lengths: with a reference height of 1080 on a
            // screen 2160 high, a drag of 10 moves the picture by 5.
            target.position += gesture.delta * (Canvas.ReferenceSize.Y / EngineHost.Current.Screen.Size.Y);
        }
    }

    /// <summary>For fingers only: a notch of a wheel would make the picture twenty times as large.</summary>
    public void OnPinch(MapControlGesture gesture)
    {
        if (gesture.StartSelection is null && gesture.pinch.delta != 0 && !EngineHost.Current.Input.Fingers.Any(static finger => finger.IsPretended))
        {
            ScaleValue(m_ScaleValue + (gesture.pinch.delta * ScaleByPixel));
        }
    }

    public override void Setup()
    {
        EngineHost.Current.Input.IsMultiTouch = true;
        m_Layers = [.. m_Texture2D.Select(static (image, index) => new Layer(image, index + 1))];
        Array.ForEach(m_Layers, static layer => layer.Clear());
        m_ColorChangeSelect.AddOptions(["背景", .. m_Layers.Select(static layer => layer.name)]);
        m_TargetChangeSelect.AddOptions([.. m_Layers.Select(static layer => layer.name), .. m_Layers.Select(static layer => $"{layer.name} クリア")]);
        m_ColorChangeSelect.OnValueChanged.AddListener(_ => ShowColor());
        m_TargetChangeSelect.OnValueChanged.AddListener(TargetChangeSelect);
        Array.ForEach(m_BGColorSlider, slider => slider.OnValueChanged.AddListener(_ => ChangeColor()));
        ShowColor();
        ScaleValue(1);
        ListContent("");
    }

    protected override void OnDestroy()
    {
        // Comes before the clearing, so that a late load doesn't put a texture on a layer already
        // cleared.
        m_Latest.Cancel();
        Array.ForEach(m_Layers, static layer => layer.Clear());
    }

    private void Show(Texture texture, string title, bool isOwn)
    {
        target.Show(texture, title, isOwn);
        m_TargetChangeSelect.SetOption(m_TargetIndex, title);
        // Applies the same scale again, because the size text must now tell the new picture's
        // size.
        ScaleValue(m_ScaleValue);
        ShowColor();
    }

    private void ScaleValue(double value)
    {
        // Negative scales become 0. Rounding removes what repeated steps leave behind: 1.1 + 0.1
        // gives 1.2000000000000002 and is kept as 1.2.
        m_ScaleValue = Math.Round(Math.Max(value, 0), 4, MidpointRounding.AwayFromZero);
        m_InputSize.Value = m_ScaleValue.ToString(CultureInfo.InvariantCulture);
        target.scale = (float)m_ScaleValue;
        Vector2 size = target.size;
        m_SizeViewText.Content = !target.isShown ? SizeTitle : string.Create(
            CultureInfo.InvariantCulture, $"{SizeTitle}\n{size.X}×{size.Y}\nScale({size.X * m_ScaleValue:f1}×{size.Y * m_ScaleValue:f1})");
    }

    /// <summary>
    /// With three layers, the values 0 to 2 choose the target and 3 to 5 clear the layers 0 to 2.
    /// </summary>
    private void TargetChangeSelect(int value)
    {
        if (value < m_Layers.Length)
        {
            m_TargetIndex = value;
            ScaleValue(target.scale);
            return;
        }

        int cleared = value - m_Layers.Length;
        m_Layers[cleared].Clear();
        m_TargetChangeSelect.SetOption(cleared, m_Layers[cleared].name);
        // Returns the dropdown from the clearing option to the target. Should this raise the event
        // again, the value is below the number of layers and ends in the branch above.
        m_TargetChangeSelect.Value = m_TargetIndex;
        ShowColor();
    }

    /// <summary>
    /// Option 0 is the background, so layer n stands at n + 1. The sliders are set without events,
    /// as otherwise the new red would make ChangeColor write it back together with the old green
    /// and blue.
    /// </summary>
    private void ShowColor()
    {
        Color color = m_ColorChangeSelect.Value == 0 ? m_BackGroundImage.Color : m_Layers[m_ColorChangeSelect.Value - 1].color;
        m_BGColorSlider[0].SetWithoutEvent(color.R);
        m_BGColorSlider[1].SetWithoutEvent(color.G);
        m_BGColorSlider[2].SetWithoutEvent(color.B);
    }

    private void ChangeColor()
    {
        Color color = new(m_BGColorSlider[0].Value, m_BGColorSlider[1].Value, m_BGColorSlider[2].Value);
        if (m_ColorChangeSelect.Value == 0)
        {
            m_BackGroundImage.Color = color;
        }
        else
        {
            m_Layers[m_ColorChangeSelect.Value - 1].color = color;
        }
    }
}
