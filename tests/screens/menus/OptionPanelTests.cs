/*
 * Builds an option panel by hand, without the game or a server, and checks where its list stands
 * after the panel was closed.
 */
using System.Numerics;
using App.Sequence.OptionSetting;
using App.UI;
using Engine;
using Xunit;

namespace Tests;

public sealed class OptionPanelTests : EngineTest
{
    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void ALongPanelBeginsAtItsTopAgainUnlessItSaysOtherwise(bool autoResetScroll, float position)
    {
        GameObject panel = new("Panel", null, isRect: true);
        // The content is 500 high in a list of 100, so there is something to scroll; otherwise top
        // and bottom would be the same place.
        RectTransform content = NewRect("Content", NewRect("List", panel.Transform, 100), 500);
        ScrollRect list = content.Parent!.GameObject.AddAuthored<ScrollRect>(("m_Content", content), ("m_Vertical", true));
        OptionView view = panel.AddAuthored<OptionView>(
            ("m_TweenWindow", panel.AddComponent<TweenWindow>()), ("m_ScrollRect", list), ("m_AutoResetScroll", autoResetScroll));
        // Starts from the bottom, so that a reset to 1 can be told from a position left at 0.
        list.VerticalNormalizedPosition = 0;
        view.Close(static () => { });
        Assert.Equal(position, list.VerticalNormalizedPosition, 3);
    }

    private static RectTransform NewRect(string name, Transform parent, float height)
    {
        RectTransform rect = (RectTransform)new GameObject(name, parent, isRect: true).Transform;
        rect.SizeDelta = new Vector2(100, height);
        return rect;
    }
}
