/*
 * Makes each kind of item under this page's own object and puts it into the list of the base
 * class, which lays the menu out again. Items therefore appear in the order of the calls. The two
 * group methods return what they made, so that the caller can go on filling it.
 */
using System;
using Engine;

namespace Fwk.DebugSystem.DebugMenu;

/// <summary>A page of the menu.</summary>
public sealed class RootContent : ItemGroup<MenuItem>
{
    internal RootContent(Manager manager, string name, Transform parent)
        : base(manager, name, parent)
    {
        this.name = name;
    }

    /// <summary>
    /// The menu finds the page by this and shows it as the title.
    /// </summary>
    public string name { get; }

    public void AddButton(string displayName, Action onClick) => Add(new ItemButton(manager, gameObject.Transform, displayName, onClick));

    /// <summary>
    /// With initialCall, onValueChanged runs inside the constructor, before the page holds the
    /// slider.
    /// </summary>
    public void AddSlider(string displayName, Action<float> onValueChanged, float initialValue, float minValue, float maxValue, bool wholeNumbers, bool initialCall) =>
        Add(new ItemSlider(manager, gameObject.Transform, displayName, onValueChanged, initialValue, minValue, maxValue, wholeNumbers, initialCall));

    public void AddSpace(float space) => Add(new ItemSpace(space));

    public void AddToggle(string displayName, Action<bool> onClick, bool initialValue, bool initialCall) =>
        Add(new ItemToggle(manager, gameObject.Transform, displayName, onClick, initialValue, initialCall));

    public RootListGroup AddListGroup(string displayName, int width, int height, int itemHeight) =>
        Add(new RootListGroup(manager, gameObject.Transform, displayName, width, height, itemHeight));

    public RootToggleGroup AddToggleGroup(string displayName, Color color) => Add(new RootToggleGroup(manager, gameObject.Transform, displayName, color));
}
