/*
 * Tries the static helpers of Utilities: destroying, copying under a UI root, setting layers,
 * clearing and filling collections, and listening for clicks. Each test builds its own objects and
 * shares none with the others.
 */
using System.Collections.Generic;
using Engine;
using Fwk.Core;
using Fwk.Graphics;
using Xunit;

namespace Tests;

public sealed class UtilitiesTests : EngineTest
{
    [Fact]
    public void SafeDestroyEmptiesTheVariableUnlessItsObjectIsGoneAlready()
    {
        GameObject? target = new("Target");
        GameObject kept = target;
        Fade? component = new GameObject("Fade").AddComponent<Fade>();

        Utilities.SafeDestroy(ref target);
        Utilities.SafeDestroy(ref component);
        Assert.Null(target);
        Assert.Null(component);
        // The second reference still points to the object, which counts as null once it is
        // destroyed.
        Assert.True(Utilities.IsNull(kept));

        target = kept;
        // The variable holds a destroyed object now. It is left as it is, not set to null.
        Utilities.SafeDestroy(ref target);
        Assert.Same(kept, target);
    }

    [Fact]
    public void CopiesStandUnderTheNamedRoot()
    {
        GameObject main = new(UIRoot.Main);
        // Only Main is given as a root, which is why FindRoot answers null for System at the end.
        new GameObject("Roots").AddAuthored<UIRoot>(("m_Roots", new[] { main }));
        GameObject template = GameObject.CreateTemplate("Window", isRect: true);
        template.Transform.LocalPosition = new(1, 2, 3);

        GameObject copy = Utilities.InstantiateUI(template, UIRoot.Main)!;

        Assert.Same(main.Transform, copy.Transform.Parent);
        Assert.Equal(new(1, 2, 3), copy.Transform.LocalPosition);
        // The template has no Fade, so the typed form has nothing to return.
        Assert.Null(Utilities.InstantiateUI<Fade>(template, UIRoot.Main));
        Assert.Null(Utilities.InstantiateUI(null, UIRoot.Main));
        Assert.Null(UIRoot.instance!.FindRoot(UIRoot.System));
    }

    [Fact]
    public void LayersGoToAllOrOnlyToThoseWithAComponent()
    {
        Transform root = new GameObject("Root").Transform;
        Transform child = new GameObject("Child", root).Transform;
        Transform grandchild = new GameObject("Grandchild", child).Transform;
        grandchild.GameObject.AddComponent<Marked>();

        // The order matters: the first call gives 3 to all three objects, the second changes only
        // the one with Marked to 5. The other way round, all would end with 3.
        Utilities.SetLayerAll(root, 3);
        Utilities.SetLayerAll<Marked>(root, 5);

        Assert.Equal((3, 3, 5), (root.GameObject.Layer, child.GameObject.Layer, grandchild.GameObject.Layer));
    }

    [Fact]
    public void CollectionsAreClearedOnceAndArraysFilled()
    {
        List<int>? list = [1, 2];
        List<int> kept = list;
        Utilities.SafeClear(ref list);
        // The variable is null by now, and a second call has to bear that.
        Utilities.SafeClear(ref list);
        Assert.Null(list);
        Assert.Empty(kept);

        Utilities.CreateJaggedArray(out List<int>[][] jagged, 2, 3);
        Utilities.CreateRectangularArray(out List<int>[,] rectangular, 2, 3);
        // Two empty places would both be null and so the same; this proves that they are filled,
        // each with a list of its own.
        Assert.NotSame(jagged[0][2], jagged[1][2]);
        Assert.NotNull(rectangular[1, 2]);
    }

    [Fact]
    public void AnObjectHasOneClickListener()
    {
        GameObject target = new("Target", isRect: true);
        List<string> clicks = [];
        Utilities.AddPointerClickListener(target, _ => clicks.Add("first"));
        Utilities.AddPointerClickListener(target, _ => clicks.Add("second"));

        // Calls every component that handles clicks, so a first listener left beside the second
        // would be heard too.
        foreach (Component component in target.Components)
        {
            (component as IPointerClickHandler)?.OnPointerClick(new PointerEventData());
        }

        Assert.Equal(["second"], clicks);
    }

    private sealed class Marked : Component;
}
