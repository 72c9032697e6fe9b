/*
 * Checks how XML templates, scenes and other content files become objects, and which fault is
 * reported when they can't. Each test writes small files, loads them through Host.Content or
 * Host.Scenes and reads the results from the fixture components. Faults is compared with an empty
 * string where loading should succeed, and with the exact message where it should not. All files
 * must be written before the first load in a test, because the library looks for them once.
 */
using System.IO;
using System.Linq;
using System.Numerics;
using Engine;
using Xunit;

namespace Tests;

public sealed class TemplateTests : ContentTest
{
    /// <summary>
    /// Runs before each test, so that the kit is there at the first load. The words build on each
    /// other: `panel` is an object with a Holder, `sign` is a panel with a Presser and a label, and
    /// `wideSign` is a sign with a mark. Braces are slots filled by attributes of the same name,
    /// and a slot may be part of a value, as in '{size}0'.
    /// </summary>
    public TemplateTests() => Write("Kit.xml", """
        <kit>
          <colors ink="#24324A" leaf="#4FB58A"/>
          <curves out="0: 0 0 2, 1: 1 0 0"/>
          <Holder style="big" number="7" text="styled"/>
          <object name="panel"><Holder number="1"/></object>
          <panel name="sign" rect="320x96"><Presser onPress="Holder.Clear"/><panel name="Label" text="{label}" number="{size}0"/></panel>
          <sign name="wideSign" rect="560x140" label="wide"><panel name="Mark" text="{mark}"/></sign>
        </kit>
        """);

    [Fact]
    public void FieldsReadByTheirTypes()
    {
        Write("Prefabs/A.xml", """
            <object rect="fill">
              <Holder number="3.5" text="a, b" kind="second" size="2" place="1 2 3" color="leaf 50%" curve="out" list="4, 5, 6" names="a, b">
                <setting number="9" other="Deep"/>
                <row number="1"/><row number="2"/>
              </Holder>
              <object name="Middle"><object name="Deep" active="false" rot="90" scale="2"/></object>
            </object>
            """);
        // Loaded in lower case although the file is 'Prefabs/A', so names are found regardless of
        // case.
        Holder holder = Load("prefabs/a").GetComponent<Holder>()!;

        Assert.Equal("", Faults);
        Assert.Equal((3.5f, "a, b", HolderKind.Second), (holder.Number, holder.Text, holder.Kind));
        // One number fills all parts of a vector, so size='2' is (2, 2); a percentage after a
        // colour's name sets its alpha.
        Assert.Equal((new Vector2(2), new Vector3(1, 2, 3), 0.5f), (holder.Size, holder.Place, holder.Color.A));
        // The curve starts at 0 with slope 2 and ends at 1 with slope 0. Halfway, a cubic Hermite
        // gives 0.5 from the end value and 0.125 * 2 = 0.25 from the slope: 0.75.
        Assert.Equal(0.75f, holder.Curve.Evaluate(0.5f), 3);
        Assert.Equal([4, 5, 6], holder.List);
        Assert.Equal(["a", "b"], holder.Names);
        // Each `row` element adds one record to the list in m_Rows.
        Assert.Equal([1, 2], holder.Rows.ConvertAll(row => row.Number));
        // The object is found although it lies two levels down and is inactive.
        GameObject deep = holder.Setting.Other!;
        Assert.Equal((9, "Deep", false), (holder.Setting.Number, deep.Name, deep.ActiveSelf));
        Assert.Equal((90, 2), (float.Round(deep.Transform.LocalEulerAngles.Z, 3), deep.Transform.LocalScale.Y));
    }

    [Theory]
    [InlineData("rect='840x560'", 120, 680, 840, 560)]
    [InlineData("rect='40x20 10 30'", 530, 980, 40, 20)]
    [InlineData("rect='320x96 bottomRight 60 48'", 700, 48, 320, 96)]
    [InlineData("rect='bottomRight 60 48 320x96' pivot='center' rot='0'", 700, 48, 320, 96)]
    [InlineData("rect='200x48 right 20 0'", 860, 936, 200, 48)]
    [InlineData("rect='*x60 top 40 40'", 40, 1820, 1000, 60)]
    [InlineData("rect='24x* right 40 320'", 1016, 320, 24, 1280)]
    [InlineData("rect='fill 48 320 80 220' pivot='topLeft'", 48, 220, 952, 1380)]
    [InlineData("rect='fill 24'", 24, 24, 1032, 1872)]
    [InlineData("", 0, 0, 1080, 1920)]
    public void RectWordsGiveThePlaceInTheParent(string attributes, float left, float bottom, float width, float height)
    {
        // The parent is 1080x1920. '320x96 bottomRight 60 48' leaves 1080 - 60 - 320 = 700 on the
        // left and 48 below. A star stretches that side between equal margins: '*x60 top 40 40' is
        // 1080 - 2 * 40 = 1000 wide and starts at 1920 - 40 - 60 = 1820. 'fill 48 320 80 220'
        // reads as left, top, right, bottom, so the width is 1080 - 48 - 80 = 952 and the height
        // 1920 - 320 - 220 = 1380.
        Write("Prefabs/A.xml", $"<object rect='1080x1920'><object name='Child' {attributes}/></object>");
        RectTransform child = (RectTransform)Load("Prefabs/A").Transform.Find("Child")!;

        Assert.Equal("", Faults);
        // The local position counts from the parent's middle, so half the parent's size is added
        // to measure from its lower left corner. Adding Rect.Min takes the pivot out of the
        // result.
        Vector2 corner = new Vector2(child.LocalPosition.X, child.LocalPosition.Y) + child.Rect.Min + new Vector2(540, 960);
        Assert.Equal(new Rect(left, bottom, width, height), new Rect(corner, child.Rect.Size));
    }

    [Fact]
    public void WordsAndTemplatesCanBeUsedAgainAndChanged()
    {
        Write("Prefabs/Marks.xml", """<object rect="220x200"><sign name="One" label="a"/><sign name="Two"/></object>""");
        Write("Prefabs/A.xml", """
            <object rect="fill">
              <sign name="Plain" label="yes" number="5" size="4"/>
              <wideSign mark="m"><Holder style="big" number="8"/><object name="Extra"/></wideSign>
              <wideSign name="Other" label="narrow"><change name="Mark" text="changed"/></wideSign>
              <object from="./Marks" rect="topRight 10 20"><change name="Two" number="3"/></object>
            </object>
            """);
        GameObject root = Load("Prefabs/A");
        Holder Held(string path) => root.Transform.Find(path)!.GetComponent<Holder>()!;

        Assert.Equal("", Faults);
        // An attribute that fills no slot goes to the component that has such a field: number='5'
        // replaces the 1 that the panel gave its Holder.
        Assert.Equal((5, "yes"), (Held("Plain").Number, Held("Plain/Label").Text));
        // With size='4' the value '{size}0' becomes '40'. Where no size is given, the whole
        // attribute is left out, so the label keeps the panel's 1 instead of reading '0'.
        Assert.Equal((40, 1), (Held("Plain/Label").Number, Held("Other/Label").Number));
        // A Holder written inside a word changes the one already there. The style brings number 7
        // and the text, and the number written beside it wins over the style.
        Assert.Equal((8, "styled"), (Held("wideSign").Number, Held("wideSign").Text));
        Assert.Equal(("wide", "m"), (Held("wideSign/Label").Text, Held("wideSign/Mark").Text));
        // What the user of a word writes wins over the word's own label, and `change` wins over
        // the slot it finds empty.
        Assert.Equal(("narrow", "changed"), (Held("Other/Label").Text, Held("Other/Mark").Text));
        // Without a name of its own the object is called after its template, 'Marks'. The change
        // there touches Two and leaves One as it was.
        Assert.Equal((1, 3), (Held("Marks/One").Number, Held("Marks/Two").Number));
        RectTransform marks = (RectTransform)root.Transform.Find("Marks")!;
        // The rect gives an edge and distances but no size, so the template's 220x200 stays.
        // Distances from the top right point inwards and are therefore negative.
        Assert.Equal((new Vector2(220, 200), new Vector2(-10, -20)), (marks.SizeDelta, marks.AnchoredPosition));
    }

    [Fact]
    public void NamesAreLookedUpFromTheComponentsObjectOutwards()
    {
        Write("Prefabs/A.xml", """
            <object rect="fill">
              <Finder one="Right/Icon" all="Part*" holders="Left, none, Right">
                <left in="Left"/><right in="Right"/>
              </Finder>
              <panel name="Title"/>
              <panel name="Left"><panel name="Icon" text="l"/><Finder one="Icon"/><panel name="Title"/></panel>
              <panel name="Right"><panel name="Icon" text="r"/><object name="Part 1"/><object><object name="Part 2"/></object></panel>
              <sign name="Sign"><Finder one="Label"/></sign>
            </object>
            """);
        // Left and Right both contain an Icon, and there are two Titles, so a search that starts
        // in the wrong place gives a visibly wrong result.
        GameObject root = Load("Prefabs/A");
        Finder outer = root.GetComponent<Finder>()!;
        Finder inner = root.Transform.Find("Left")!.GetComponent<Finder>()!;

        Assert.Equal("", Faults);
        Assert.Equal(("r", "l"), (outer.One!.Text, inner.One!.Text));
        // The star matches any ending, and matches are collected from deeper levels too, in the
        // order of the file.
        Assert.Equal(["Part 1", "Part 2"], outer.All.Select(part => part.Name));
        // 'none' keeps its place in the array as a null.
        Assert.Equal(["Left", null, "Right"], outer.Holders.Select(holder => holder?.Name));
        // `in` moves the start of the search for the fields of that one record.
        Assert.Equal(("l", "r"), (outer.Left!.Icon.Text, outer.Right!.Icon.Text));
        // Nobody names a title here: the required field finds it by its own name, and the nearest
        // one wins, so the inner Finder gets the Title beside it.
        Assert.Equal("A/Title", outer.Title.GameObject.Path);
        Assert.Equal("A/Left/Title", inner.Title.GameObject.Path);
        // The label comes from the word, not from the file, and can be named all the same.
        Assert.Equal("A/Sign/Label", root.Transform.Find("Sign")!.GetComponent<Finder>()!.One!.GameObject.Path);
    }

    [Fact]
    public void CopiesHaveTheirOwnValuesReferencesAndEvents()
    {
        // A call is written as object, colon, component and operation; without an object it means
        // the one that holds the event. An operation in the list either takes the value that is
        // raised or the constant in its brackets.
        Write("Prefabs/A.xml", """
            <object rect="fill">
              <Holder number="2" list="1, 2"><setting other="Inner" number="3"/></Holder>
              <sign name="Inner" onPress="A:Holder.Add, Holder.Clear, A:Holder.Put(40), Inner:GameObject.SetActive(false)"/>
            </object>
            """);
        GameObject template = Load("Prefabs/A");
        GameObject first = GameObject.Instantiate(template);
        Holder holder = first.GetComponent<Holder>()!;
        // Changes an array and a record in place. If copies shared them with the template, its
        // values would change as well.
        holder.List[0] = 100;
        holder.Setting.Number = 100;
        // Copied from the first copy and not from the template, so it has to take over the 100s
        // and still get references and events of its own.
        GameObject second = GameObject.Instantiate(first);
        GameObject inner = second.Transform.Find("Inner")!.GameObject;
        inner.GetComponent<Presser>()!.Press(5);

        Assert.Equal("", Faults);
        Assert.Equal((1, 3), (template.GetComponent<Holder>()!.List[0], template.GetComponent<Holder>()!.Setting.Number));
        Assert.Equal((100, 100), (second.GetComponent<Holder>()!.List[0], second.GetComponent<Holder>()!.Setting.Number));
        // A reference to an object inside the copied tree must lead to its counterpart in the new
        // copy.
        Assert.Same(inner, second.GetComponent<Holder>()!.Setting.Other);
        // Just the second copy is pressed: 2 + 5 from Add + 40 from Put = 47. The template and the
        // first copy stay at 2.
        Assert.Equal((2, 2, 47), (template.GetComponent<Holder>()!.Number, holder.Number, second.GetComponent<Holder>()!.Number));
        // 'Holder.Clear' names no object, so it cleared the Holder on Inner, which had the panel's
        // 1.
        Assert.Equal((0, false), (inner.GetComponent<Holder>()!.Number, inner.ActiveSelf));
    }

    [Fact]
    public void CopiesKeepTemplatesAndTheClassesOfRecords()
    {
        // The template refers to itself as a template. A copy must keep that reference and not
        // turn it into one to the copy, or later spawning would start from a live object.
        Write("Prefabs/A.xml", "<object><Holder><setting other='./A'/></Holder></object>");
        Holder copy = GameObject.Instantiate(Load("Prefabs/A")).GetComponent<Holder>()!;

        Assert.True(copy.Setting.Other!.IsTemplate);
        Assert.True(GameObject.Instantiate(copy.Setting.Other).GetComponent<Holder>()!.Setting.Other!.IsTemplate);
        Assert.IsType<SpecialSetting>(copy.Special);
    }

    [Fact]
    public void CopiesOfAModelShareItsMesh()
    {
        Write("Prefabs/Pot.xml", """<object><Lathe outline="0 0, 0.2 0.1, 0 0.5"/></object>""");
        // Each call makes a fresh copy, so getting the same mesh twice shows that it doesn't
        // belong to a single instance.
        Mesh MeshOfACopy() => Host.Drawing.ModelMeshes.Rent([GameObject.Instantiate(Load("Prefabs/Pot")).GetComponent<Lathe>()!]);

        Assert.Same(MeshOfACopy(), MeshOfACopy());
        Assert.Equal("", Faults);
    }

    [Fact]
    public void ASceneIsOneFileForNamesAndTemplatesCanNameEachOther()
    {
        // Objects at the top of a scene find each other by name although they have no common
        // parent. Title is there because Finder requires one.
        Write("Scenes/Town.xml", """<scene><object name="A"><Finder one="B"/></object><object name="Title"><Holder/></object><object name="B"><Holder/></object></scene>""");
        // Egg and Hen refer to each other, so loading one must not wait for the other to be
        // complete. './' starts from the file's own folder, '/' from the content's root.
        Write("Prefabs/Egg.xml", """<object><Holder><setting other="./Hen"/></Holder></object>""");
        Write("Prefabs/Hen.xml", """<object><Holder><setting other="/Prefabs/Egg"/></Holder></object>""");
        Host.Scenes.Load("Town");
        // The scene's objects are looked for after a step, once the load has been carried out.
        Step();

        Assert.Same(GameObject.Find("B"), GameObject.Find("A")!.GetComponent<Finder>()!.One!.GameObject);
        Assert.Same(Load("Prefabs/Egg"), Load("Prefabs/Hen").GetComponent<Holder>()!.Setting.Other);
        Assert.Equal("", Faults);
    }

    [Fact]
    public void OtherFilesBecomeWhatTheirFolderSays()
    {
        // References leave out the folder of their kind: a texture 'Icon/7' is the file
        // Textures/Icon/7.svg.
        Write("Textures/Icon/7.svg", """<svg xmlns="http://www.w3.org/2000/svg" width="4" height="2"><rect width="4" height="2" fill="#F00"/></svg>""");
        Write("Materials/Leaf.xml", """<Material shader="Plain"><value name="_Color" color="leaf"/><value name="_MainTex" texture="Icon/7"/></Material>""");
        Write("Data/Prices.xml", """<Prices sprite="Icon/Missing"><price number="3"/><price number="4"/></Prices>""");
        Material material = Host.Content.Load<Material>("Materials/Leaf")!;
        Prices prices = Host.Content.Load<Prices>("Data/Prices")!;

        // A missing sprite is reported with its place, but the rest of the asset still loads and
        // the field gets a sprite to show in its stead.
        Assert.Equal("Data/Prices.xml(1,9): there is no sprite 'Icon/Missing'", Faults);
        Assert.Equal(7, prices.Sum);
        Assert.NotNull(prices.Sprite);
        // The material's 'leaf' is the kit's #4FB58A, whose red part is 0x4F.
        Assert.Equal(0x4F / 255f, material.GetColor("_Color").R);
        Texture texture = material.GetTexture("_MainTex")!;
        // The first pixel is pure red: its first byte is 255 and the next one, green, is 0.
        Assert.Equal((4, 2, 255, 0), (texture.Width, texture.Height, texture.Pixels[0], texture.Pixels[1]));
    }

    [Theory]
    [InlineData("<svg width='4' height='2'><rect")]
    [InlineData("<svg width='4' height='2'/><svg/>")]
    public void ADamagedPictureIsAFaultAndWhatNamesItIsThere(string picture)
    {
        Write("Textures/Torn.svg", picture);
        Write("Prefabs/A.xml", "<object rect='fill'><RawImage texture='Torn'/></object>");
        // The picture is lost, but the object that names it still loads with an empty texture.
        Assert.Null(Load("Prefabs/A").GetComponent<RawImage>()!.Texture);
        Assert.StartsWith("Textures/Torn(0,0): ", Faults);
    }

    /// <summary>
    /// Places are line and column, both from 1, and point at the name and not at the bracket: after
    /// '&lt;object&gt;' the next tag's name starts in column 10. A suggestion comes when a known
    /// name is close; Hidden gets none, although the method exists, since it isn't public.
    /// </summary>
    [Theory]
    [InlineData("<object><Holde/></object>", "(1,10): there is no class 'Holde'; did you mean 'Holder'?")]
    [InlineData("<object><sing label='a'/></object>", "(1,10): there is no word <sing> in Kit.xml; did you mean 'sign'?")]
    [InlineData("<object><Holder style='bik'/></object>", "(1,17): no style 'bik' for <Holder> in Kit.xml; did you mean 'big'?")]
    [InlineData("<object><Holder nummer='1'/></object>", "(1,17): <Holder> has no 'nummer'; did you mean 'number'?")]
    [InlineData("<object><Holder number='much'/></object>", "(1,17): 'much' can't be read as a number")]
    [InlineData("<object><Holder kind='seccond'/></object>", "(1,17): HolderKind has no 'seccond'; did you mean 'Second'?")]
    [InlineData("<object><Holder color='leave'/></object>", "(1,17): 'leave' is no colour; did you mean 'leaf'?")]
    [InlineData("<object><Holder><setting other='Tittle'/></Holder><object name='Title'/></object>", "(1,26): there is no object 'Tittle'; did you mean 'Title'?")]
    [InlineData("<object><Holder><setting other='/Prefabs/Bb'/></Holder></object>", "(1,26): there is no template '/Prefabs/Bb'; did you mean 'Prefabs/B'?")]
    [InlineData("<object><Finder/></object>", "(1,10): <Finder> needs 'title', and there is no object 'Title' for it")]
    [InlineData("<object><Presser onPress='Presser.Pres'/></object>", "(1,18): Presser has no public operation 'Pres' that returns nothing; did you mean 'Press'?")]
    [InlineData("<object><Presser onPress='Presser.Hidden'/></object>", "(1,18): Presser has no public operation 'Hidden' that returns nothing")]
    [InlineData("<object><sign styl='big'/></object>", "(1,15): nothing on <sign> knows 'styl'; did you mean 'style'?")]
    [InlineData("<object rect='320x96 botom'/>", "(1,9): '320x96 botom' is no place: size, edge and distances, such as '320x96 bottomRight 60 48', or 'fill'")]
    [InlineData("<object rect='320x96 40x40'/>", "(1,9): '320x96 40x40' is no place: size, edge and distances, such as '320x96 bottomRight 60 48', or 'fill'")]
    [InlineData("<object>Hello<Holder/></object>", "(1,9): 'Hello' stands between tags, where nothing is read")]
    [InlineData("<object><Plate outline='0,5 0, 1 0, 1 1'/></object>", "(1,16): '0,5 0, 1 0, 1 1' has a comma inside a number: decimals have a point, and in a list a space follows the comma")]
    [InlineData("<object><Holder/><Presser onPress='Holder.Say(a, b)'/></object>", "(1,27): 'a, b': an event gives one constant at most")]
    [InlineData("<object><Image/></object>", "(1,10): Image shows in a rectangle, and 'A' has none: give its outermost object a rect")]
    [InlineData("<object><object from='./A'/></object>", "(1,17): './A' is made from itself or can't be read")]
    [InlineData("<object><Holder></object>", "(1,19): The 'Holder' start tag on line 1 position 10 does not match the end tag of 'object'. Line 1, position 19.")]
    [InlineData("<!DOCTYPE a SYSTEM 'file:///etc/passwd'><object/>", "(1,1): For security reasons DTD is prohibited in this XML document. To enable DTD processing set the DtdProcessing property on XmlReaderSettings to Parse and pass the settings into XmlReader.Create method.")]
    public void FaultsSayWhereAndWhatWasLikelyMeant(string text, string fault)
    {
        Write("Prefabs/A.xml", text);
        // A second template, so that the misspelt 'Bb' has something close to suggest.
        Write("Prefabs/B.xml", "<object/>");
        Load("Prefabs/A");

        Assert.Equal("Prefabs/A.xml" + fault, Faults);
        // The same single line must reach the error log, so one mistake may not set off further
        // faults.
        Assert.Equal([Faults], Errors);
    }

    [Theory]
    [InlineData("<scene fog='1'/>", "<scene> has no 'fog'")]
    [InlineData("<scene><object name='A'><Holder><setting other=''/></Holder></object></scene>", "there is no object ''")]
    [InlineData("<scene><object name='A'><Finder title='*'/></object></scene>", "the object 'A' has no Holder")]
    [InlineData("<object name='A'/>", "the outermost element of a scene is <scene>, not <object>")]
    public void ASceneIsNothingButItsObjects(string text, string fault)
    {
        Write("Scenes/Town.xml", text);
        Host.Scenes.Load("Town");
        Step();

        // Just the end is compared, since the place in the file is covered by the test of the
        // messages above.
        Assert.EndsWith(fault, Faults);
    }

    [Fact]
    public void AFileInAnotherEncodingIsAFault()
    {
        // Creates the folder first; the raw bytes then replace the empty file.
        Write("Prefabs/A.xml", "");
        // 0x83 can't begin a character in UTF-8, which XML assumes when nothing else is declared.
        File.WriteAllBytes(Path.Combine(ContentFolder, "Prefabs/A.xml"), [.. "<object name='"u8, 0x83, 0x7D, .. "'/>"u8]);

        Assert.Null(Host.Content.Load<GameObject>("Prefabs/A"));
        Assert.StartsWith("Prefabs/A.xml", Faults);
    }

    [Fact]
    public void TwoFilesThatDifferOnlyInCaseAreAFault()
    {
        Write("Prefabs/A.xml", "<object/>");
        // Needs a file system that tells upper from lower case; elsewhere this would overwrite the
        // first file.
        Write("Prefabs/a.xml", "<object/>");
        Load("Prefabs/A");

        Assert.Contains("another file differs only in case", Faults);
    }

    [Theory]
    [InlineData("../secret")]
    [InlineData("Prefabs/../../secret")]
    [InlineData("/etc/passwd")]
    public void NoPathLeadsOutOfTheContentFolder(string path)
    {
        // Both files really exist beside the content folder, so a null for the relative paths
        // can't simply mean that nothing is there.
        Write("../secret.xml", "<object/>");
        Write("../secret", "secret");

        Assert.Null(Host.Content.Load<GameObject>(path));
        // Raw bytes are asked for as well, since they are loaded without an XML file in between.
        Assert.Null(Host.Content.Load<byte[]>(path));
    }

    [Fact]
    public void AFolderIsListedInTheOrderOfItsNumbers()
    {
        foreach (string name in new[] { "Monsters/10001", "Monsters/3002", "Monsters/3001", "Monsters/Parts/1", "Monster" })
        {
            Write($"Prefabs/{name}.xml", "<object/>");
        }

        // By number 3001 comes before 10001, whereas sorted as text '10001' would be first. The
        // subfolder Parts and the file Monster, whose name merely begins alike, are left out, and
        // the answer has the folder's real spelling.
        Assert.Equal(["Prefabs/Monsters/3001", "Prefabs/Monsters/3002", "Prefabs/Monsters/10001"], Host.Content.List("prefabs/Monsters"));
        Assert.Empty(Host.Content.List("Prefabs/None"));
    }

    [Fact]
    public void ALoadAnswersOnALaterFrameAlsoWhenThereIsNothing()
    {
        Write("Prefabs/A.xml", "<object/>");
        Operation<GameObject> load = Host.Content.LoadAsync<GameObject>("Prefabs/A");
        Operation<GameObject> missing = Host.Content.LoadAsync<GameObject>("Prefabs/None");
        // Neither may be done in the frame that asked, so that callers can rely on the same order
        // whether the file exists or not.
        Assert.False(load.IsDone || missing.IsDone);
        Step();

        Assert.Equal("A", load.Result!.Name);
        // A missing file ends the operation with an error and no result, so whoever waits for it
        // isn't left waiting.
        Assert.True(missing is { IsDone: true, Result: null, Error: not null });
    }
}
