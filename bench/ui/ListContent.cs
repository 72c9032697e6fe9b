/*
 * Supplies the XML templates that RecyclingLists loads, from the single icon up to the two list
 * screens. Write puts them into the given folder, and Screen fills one common layout with the
 * sizes and names that differ between the vertical and the horizontal list.
 */
using System.Collections.Generic;
using System.IO;

namespace Bench;

/// <summary>The templates of a list that scrolls down and of one that scrolls to the right.</summary>
internal static class ListContent
{
    /// <summary>
    /// Keys are paths below the content folder. Kit.xml defines the icon and scroll elements that
    /// other templates use. A cell of 232 fits four times into the 952 of a row or column.
    /// </summary>
    private static readonly Dictionary<string, string> s_Files = new()
    {
        ["Kit.xml"] = """
            <kit>
              <object name="image"><Image/></object>
              <object name="text"><Text size="32" color="#24324A"/></object>
              <object name="scroll" pivot="topLeft"><ScrollRect/><GraphicCast/><Mask/></object>
              <object name="icon" rect="200x220">
                <image name="Background" rect="200x200 top"/>
                <image name="Picture"    rect="160x160 top 0 20" color="#4FB58A"/>
                <text  name="Count"      rect="120x40 bottomRight 12 0"/>
              </object>
            </kit>
            """,
        ["Prefabs/Icon.xml"] = "<icon/>",
        ["Prefabs/Proxy.xml"] = "<icon><ListScreen.Proxy/></icon>",
        ["Prefabs/Cell.xml"] = """<object rect="232x232"><ListItem activePrefab="./Icon"/><TouchReceiver/><GraphicCast/></object>""",
        ["Prefabs/Row.xml"] = """<image rect="952x232 topLeft"><ListPage prefab="./Cell"/></image>""",
        ["Prefabs/Column.xml"] = """<image rect="232x952 topLeft"><ListPage prefab="./Cell"/></image>""",
        ["Prefabs/Vertical.xml"] = Screen("vertical", "952x1400", "*x0 top", "Row", "40x1400 right", "40x120 top"),
        ["Prefabs/Horizontal.xml"] = Screen("horizontal", "1000x952", "0x* left", "Column", "1000x40 bottom", "120x40 left"),
    };

    public static void Write(string folder)
    {
        foreach ((string path, string text) in s_Files)
        {
            string file = Path.Combine(folder, path);
            // Creates Prefabs for the first file that needs it, and does nothing once the folder
            // is there.
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, text);
        }
    }

    /// <summary>
    /// The direction serves both as the list's attribute, such as vertical="true", and as the
    /// direction of its WrapContent. ListScreen's handlers are bound by name, and RecyclingLists
    /// finds Bar by name and repeats the 10,000 in a figure, so these change on both sides.
    /// </summary>
    private static string Screen(string direction, string view, string content, string row, string bar, string handle) => $"""
        <object rect="fill">
          <ListScreen view="."/>
          <DragAndDropView rectTransformDraggingLayer="Layer" prefabArray="./Proxy"/>
          <scroll name="List" rect="{view}" {direction}="true" content="Content" scrollbar="Bar">
            <object name="Content" rect="{content}">
              <WrapContent template="./{row}" viewport="List" direction="{direction}" maxNumberOfItems="10000"
                           onInitializeItem="ListScreen.OnInitializeItem" onInitializeItemList="ListScreen.OnInitializeItemList"/>
            </object>
          </scroll>
          <image name="Bar" rect="{bar}"><Scrollbar handle="Handle"/><image name="Handle" rect="{handle}" color="#5AB2E0"/></image>
          <object name="Layer" rect="0x0"/>
        </object>
        """;
}
