/*
 * Sets up a copy of the slider template, whose first text takes the name and whose second follows
 * the value. The template therefore needs at least two texts, in that order.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using Engine;

namespace Fwk.DebugSystem.DebugMenu;

/// <summary>A number between two others, which is written beside its name.</summary>
public sealed class ItemSlider : ItemControl
{
    internal ItemSlider(
        Manager manager, Transform parent, string displayName, Action<float> onValueChanged,
        float initialValue, float minValue, float maxValue, bool wholeNumbers, bool initialCall)
        : base(manager.sliderTemplate, parent, displayName)
    {
        // Keeps the start within the limits: 12 between 0 and 10 becomes 10. Should the limits be
        // crossed, minValue wins.
        float value = float.Max(minValue, float.Min(initialValue, maxValue));
        List<Text> texts = gameObject.GetComponentsInChildren<Text>(includeInactive: true);
        texts[0].Content = displayName;
        texts[1].Content = Write(value);

        Slider slider = Get<Slider>();
        slider.OnValueChanged.AddListener(onValueChanged);
        slider.OnValueChanged.AddListener(changed => texts[1].Content = Write(changed));
        slider.MinValue = minValue;
        slider.MaxValue = maxValue;
        slider.Value = value;
        slider.WholeNumbers = wholeNumbers;
        if (initialCall)
        {
            // The caller is given the limited value, not the one it passed in.
            onValueChanged(value);
        }
    }

    private static string Write(float value) => value.ToString("F2", CultureInfo.InvariantCulture);
}
