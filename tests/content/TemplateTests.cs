using System.Numerics;
using Engine;
using Xunit;

namespace Tests;

public sealed class TemplateTests : ContentTest
{
    private const string Kit = """
        <kit>
          <colors ink="#24324A" leaf="#4FB58A"/>
          <curves out="0: 0 0 2, 1: 1 0 0"/>
          <Holder style="big" number="7" text="styled"/>
          <object name="panel"><Holder number="1"/></object>
          <panel name="button" rect="320x96"><Presser/><panel name="Label" text="{label}"/></panel>
          <button name="wideButton" rect="560x140"><panel name="Mark" text="{mark}"/></button>
        </kit>
        """;

    public TemplateTests() => Write("Kit.xml", Kit);

    [Fact]
    public void FieldsReadByTheirTypes()
    {
        Write("Prefabs/A.xml", """
            <object rect="fill">
              <Holder number="3.5" text="a, b" kind="second" size="2" place="1 2 3" color="leaf 50%" curve="out" list="4, 5, 6" names="a, b">
                <setting number="9" other="Deep"/>
                <row number="1"/><row number="2"/>
              </Holder>
              <object name="Middle"><object name="Deep" active="false"/></object>
            </object>
            """);
        Holder holder = Load("prefabs/a").GetComponent<Holder>()!;

        Assert.Equal("", Faults);
        Assert.Equal((3.5f, "a, b", HolderKind.Second), (holder.Number, holder.Text, holder.Kind));
        Assert.Equal((new Vector2(2), new Vector3(1, 2, 3)), (holder.Size, holder.Place));
        Assert.Equal(0.5f, holder.Color.A);
        Assert.Equal(0.75f, holder.Curve.Evaluate(0.5f), 3);
        Assert.Equal([4, 5, 6], holder.List);
        Assert.Equal(["a", "b"], holder.Names);
        Assert.Equal((9, "Deep"), (holder.Setting.Number, holder.Setting.Other!.Name));
        Assert.Equal([1, 2], holder.Rows.ConvertAll(row => row.Number));
        Assert.False(holder.Setting.Other.ActiveSelf);
    }
}

internal enum HolderKind
{
    First,
    Second,
}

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
    [Authored] private System.Collections.Generic.List<string> m_Names = [];
    [Authored] private HolderSetting m_Setting = new();
    [Authored] private System.Collections.Generic.List<HolderSetting> m_Rows = [];

    public float Number => m_Number;
    public string Text => m_Text;
    public HolderKind Kind => m_Kind;
    public Vector2 Size => m_Size;
    public Vector3 Place => m_Place;
    public Color Color => m_Color;
    public Curve Curve => m_Curve;
    public int[] List => m_List;
    public System.Collections.Generic.List<string> Names => m_Names;
    public HolderSetting Setting => m_Setting;
    public System.Collections.Generic.List<HolderSetting> Rows => m_Rows;
}

internal sealed class HolderSetting
{
    [Authored] public int Number;
    [Authored] public GameObject? Other;
}

internal sealed class Presser : Component;
