using System;
using App.Field.Icons;
using Fwk.Math;

namespace App.Field.Maps;

/// <summary>The smallest of the lands. Its percent shows only while the player stands there, or after a tap on its label.</summary>
public sealed class SectionBlock : AreaBlock
{
    private bool m_InArea;

    /// <summary>A tap on the label wants the percent to show, or to be hidden: gets the block's id and which.</summary>
    public Action<string, bool>? onOpened { private get; set; }

    protected override PaintPercentManager.Category category => PaintPercentManager.Category.Sections;

    /// <summary>Shows or hides the percent.</summary>
    public void SetOpen(bool value)
    {
        if (m_InArea != value)
        {
            m_InArea = value;
            PaintPercentManager.instance?.SetOpen(uniqId, value);
        }
    }

    protected override void GetLabel(PaintPercentManager labels, string name, int percent, Vector2d location) =>
        labels.Get(uniqId, name, percent, location, m_InArea, openMode: false, OnOpened, category);

    private void OnOpened(bool value) => onOpened?.Invoke(uniqId, value);
}
