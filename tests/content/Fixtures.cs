/*
 * Supplies the components, records and data asset that content tests name in their XML. Private
 * authored fields are set by the loader and read back through properties, so a test sees what
 * loading did. Holder covers the field types and offers operations for events, Presser raises such
 * an event, and Finder holds references that are resolved by name.
 */
using System.Collections.Generic;
using System.Numerics;
using Engine;

namespace Tests;

internal enum HolderKind
{
    First,
    Second,
}

/// <summary>Has a field of each kind that templates can set.</summary>
internal sealed class Holder : Component
{
    [Authored] private float m_Number;
    [Authored] private string m_Text = "";
    [Authored] private HolderKind m_Kind;
    [Authored] private Vector2 m_Size;
    [Authored] private Vector3 m_Place;
    [Authored] private Color m_Color;
    [Authored] private Curve m_Curve = Curve.Line;
    [Authored] private int[] m_List = [];
    [Authored] private List<string> m_Names = [];
    [Authored] private HolderSetting m_Setting = new();
    /// <summary>
    /// Declared as the base class but holding a subclass, which shows whether a copy keeps the
    /// class of a record.
    /// </summary>
    [Authored] private HolderSetting m_Special = new SpecialSetting();
    [Authored] private List<HolderSetting> m_Rows = [];
    [Authored] private Texture? m_Texture;

    public float Number => m_Number;

    public string Text => m_Text;

    public HolderKind Kind => m_Kind;

    public Vector2 Size => m_Size;

    public Vector3 Place => m_Place;

    public Color Color => m_Color;

    public Curve Curve => m_Curve;

    public int[] List => m_List;

    public List<string> Names => m_Names;

    public HolderSetting Setting => m_Setting;

    public HolderSetting Special => m_Special;

    public List<HolderSetting> Rows => m_Rows;

    public Texture? Texture => m_Texture;

    public HolderKind Mood { get; set; }

    /// <summary>
    /// Add and Put differ in their parameter type, so that events can be bound to an int and to a
    /// float operation.
    /// </summary>
    public void Add(int value) => m_Number += value;

    public void Put(float value) => m_Number += value;

    public void Clear() => m_Number = 0;

    public void Say(string text) => m_Text = text;
}

internal class HolderSetting
{
    [Authored] public int Number;
    [Authored] public GameObject? Other;
}

internal sealed class SpecialSetting : HolderSetting;

/// <summary>
/// Its event passes an int on; an operation without a parameter can be bound as well.
/// </summary>
internal sealed class Presser : Component
{
    [Authored] private Event<int> m_OnPress = new();

    public void Press(int value) => m_OnPress.Invoke(value);

    /// <summary>
    /// Not public, so a template that names it must get a fault.
    /// </summary>
    internal void Hidden() => Press(0);
}

/// <summary>Names other objects of its template.</summary>
internal sealed class Finder : Component
{
    /// <summary>
    /// Not nullable, so it is required: when the template leaves it out, an object named 'Title' is
    /// looked for, and it is a fault if there is none. The nullable fields below may stay empty.
    /// </summary>
    [Authored] private Holder m_Title = null!;
    [Authored] private Holder? m_One;
    [Authored] private GameObject[] m_All = [];
    [Authored] private Holder?[] m_Holders = [];
    [Authored] private FinderSide? m_Left;
    [Authored] private FinderSide? m_Right;

    public Holder Title => m_Title;

    public Holder? One => m_One;

    public GameObject[] All => m_All;

    public Holder?[] Holders => m_Holders;

    public FinderSide? Left => m_Left;

    public FinderSide? Right => m_Right;
}

/// <summary>
/// A record whose required icon is searched from the object that the `in` attribute names, so two
/// of them in one Finder can find different icons.
/// </summary>
internal sealed class FinderSide
{
    [Authored] private Holder m_Icon = null!;

    public Holder Icon => m_Icon;
}

internal sealed class Prices : DataAsset
{
    [Authored] private Sprite? m_Sprite;
    [Authored] private List<HolderSetting> m_Prices = [];

    public Sprite? Sprite => m_Sprite;

    public int Sum { get; private set; }

    /// <summary>
    /// Runs after the fields are set and adds to Sum, so prices of 3 and 4 give 7. A second call
    /// would add them again.
    /// </summary>
    protected internal override void OnLoaded() => m_Prices.ForEach(price => Sum += price.Number);
}
