/*
 * Turns the graphics of a canvas into one array of corners and a list of batches to draw from it.
 * Update drives it all: Arrange gives each graphic a part of the array, Build fills the parts of
 * those that changed, and FindBatches joins neighbours with the same texture. What is known of a
 * graphic lies in its own CanvasSlot, whose Start and Used hold only for the arrangement whose
 * number it carries. Building may find a part too small or make an atlas start anew, so Update
 * goes over the graphics again, a few times at most.
 */
using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>All corners of a canvas in one array, four a rectangle. A graphic that changes rewrites only its own part.</summary>
internal sealed class CanvasMesh : IDisposable
{
    /// <summary>
    /// A limit is needed because pictures that don't fit into an atlas together could make it start
    /// anew in each pass, without end.
    /// </summary>
    private const int MostPasses = 3;

    /// <summary>
    /// Shared by all canvases, so what a graphic put in must be counted and written before the next
    /// one populates it.
    /// </summary>
    private static readonly VertexHelper s_Helper = new();

    private readonly List<CanvasBatch> m_Batches = [];
    private CanvasVertex[] m_Vertices = [];
    /// <summary>
    /// The array of the arrangement before: Arrange swaps the two, so that parts are copied from
    /// one to the other without overlapping.
    /// </summary>
    private CanvasVertex[] m_Spare = [];
    private int m_Length;
    /// <summary>
    /// A slot with another number was left out of the latest arrangement, so its Start points to
    /// what is no longer its own.
    /// </summary>
    private int m_Arrangement;
    /// <summary>
    /// Canvases count from zero, so -1 makes the first Update arrange.
    /// </summary>
    private int m_OrderVersion = -1;
    private int m_Arrivals;
    private int m_SpriteGeneration;
    private int m_GlyphGeneration;
    /// <summary>
    /// Set at the start of each pass; Build clears it when a graphic has outgrown its part.
    /// </summary>
    private bool m_HasRoom;
    private CanvasScale m_Scale;

    /// <summary>Where the camera stood from which a canvas out in the world was last seen.</summary>
    private Matrix4x4 m_View;

    /// <summary>
    /// The array is mostly longer than what is in use. Arrange swaps arrays, so a span taken
    /// earlier doesn't show the new arrangement.
    /// </summary>
    public ReadOnlySpan<CanvasVertex> Vertices => m_Vertices.AsSpan(0, m_Length);

    /// <summary>What to draw, in this order.</summary>
    public List<CanvasBatch> Batches => m_Batches;

    /// <summary>Counts the changes of the corners.</summary>
    public int Version { get; private set; }

    /// <summary>What the graphics card keeps of it.</summary>
    public IDisposable? Uploaded { get; set; }

    public void Dispose()
    {
        Uploaded?.Dispose();
        Uploaded = null;
    }

    /// <summary>Brings everything up to date before it is drawn.</summary>
    public void Update(Canvas canvas)
    {
        EngineHost host = EngineHost.Current;
        // Has to come first: reading Graphics collects the tree anew, which also refreshes the
        // masks and OrderVersion used below.
        List<Graphic> graphics = canvas.Graphics;
        foreach (Mask mask in canvas.Masks)
        {
            // Clips must be up to date before HasChanged compares them with those in the slots.
            mask.UpdateClip(canvas);
        }

        CanvasScale scale = CanvasScale.Of(canvas);
        bool isChanged = false;
        if (m_OrderVersion != canvas.OrderVersion)
        {
            m_OrderVersion = canvas.OrderVersion;
            Arrange(graphics);
            isChanged = true;
        }

        if (canvas.InWorld && canvas.Camera is { } camera && m_View != camera.Transform.WorldMatrix)
        {
            m_View = camera.Transform.WorldMatrix;
            FindNearer(graphics, canvas);
        }

        // Taken once for all passes; only graphics whose last build was left waiting are built
        // again for it.
        bool hasArrivals = m_Arrivals != host.Sprites.Arrivals;
        m_Arrivals = host.Sprites.Arrivals;
        for (int pass = 0; pass < MostPasses; pass++)
        {
            // An atlas that started anew while this canvas was built has moved what was built before.
            bool isAllStale = m_Scale != scale || m_SpriteGeneration != host.Sprites.Atlas.Generation || m_GlyphGeneration != host.Glyphs.Atlas.Generation;
            m_Scale = scale;
            // Noted before building, so that an atlas starting anew during this pass shows as a
            // difference afterwards, or at the next Update if this was the last pass.
            m_SpriteGeneration = host.Sprites.Atlas.Generation;
            m_GlyphGeneration = host.Glyphs.Atlas.Generation;
            m_HasRoom = true;
            foreach (Graphic graphic in graphics)
            {
                ref CanvasSlot slot = ref graphic.Slot;
                if (isAllStale || (slot.IsWaiting && hasArrivals) || HasChanged(graphic, ref slot, canvas))
                {
                    Build(graphic, ref slot, canvas);
                    isChanged = true;
                }
            }

            if (!m_HasRoom)
            {
                // The parts that were too small have their new capacity by now, and their graphics
                // are dirty, so the next pass builds them.
                Arrange(graphics);
            }
            else if (m_SpriteGeneration == host.Sprites.Atlas.Generation && m_GlyphGeneration == host.Glyphs.Atlas.Generation)
            {
                break;
            }
        }

        if (isChanged)
        {
            Version++;
            // Only after the last pass, since Start and Used may change in each.
            FindBatches(graphics);
        }
    }

    /// <summary>The colour that hides all that was drawn before: a canvas has one when it is nothing but a plain rectangle over the whole view.</summary>
    /// <param name="toView">From the canvas's plane to the view, which reaches from -1 to 1.</param>
    public Color? FindCover(in Matrix4x4 toView)
    {
        // A second batch or rectangle rules a cover out, even one that would lie behind it.
        if (m_Batches is not [{ Texture: null, Length: 1 } only])
        {
            return null;
        }

        ReadOnlySpan<CanvasVertex> corners = Vertices.Slice(only.Start * 4, 4);
        (uint color, uint plain) = (corners[0].Color, corners[0].Place);
        int quarters = 0;
        foreach (ref readonly CanvasVertex corner in corners)
        {
            Vector4 place = Vector4.Transform(new Vector4(corner.Position, 1), toView);
            // Each corner must lie at or beyond the view's edge in both directions; the small
            // tolerance allows for rounding.
            if (corner.Color != color || corner.Place != plain || corner.Clip != CanvasClip.Everything
                || MathF.Min(MathF.Abs(place.X), MathF.Abs(place.Y)) < place.W * 0.999f)
            {
                return null;
            }

            // One bit for each quarter of the view: a corner at the upper left sets 1 << 2. Only
            // four corners in four different quarters make 15, and then the view lies between
            // them.
            quarters |= 1 << ((place.X > 0 ? 1 : 0) + (place.Y > 0 ? 2 : 0));
        }

        // Colours are stored multiplied by alpha, but with the full alpha of 255 that changes
        // nothing, so the bytes can be read back directly.
        return color >> 24 == 255 && quarters == 15 ? new Color((color & 255) / 255f, ((color >> 8) & 255) / 255f, ((color >> 16) & 255) / 255f) : null;
    }

    /// <summary>Whether its corners have to be written anew; reading its place makes it report its next move.</summary>
    private static bool HasChanged(Graphic graphic, ref CanvasSlot slot, Canvas canvas)
    {
        // The cheap comparisons come first; matrices are compared only for a graphic that reported
        // a move.
        if (graphic.AreVerticesDirty || slot.Clip != ClipOf(graphic) || slot.Alpha != AlphaOf(graphic))
        {
            return true;
        }

        if (!graphic.IsMoved)
        {
            return false;
        }

        graphic.IsMoved = false;
        _ = graphic.Transform.WorldMatrix;
        return slot.Rect != graphic.RectTransform.Rect || slot.Place != canvas.PlaceOf(graphic.Transform);
    }

    /// <summary>What is seen from much nearer or farther than before needs other pictures.</summary>
    private static void FindNearer(List<Graphic> graphics, Canvas canvas)
    {
        foreach (Graphic graphic in graphics)
        {
            ref CanvasSlot slot = ref graphic.Slot;
            if (slot.Pixels != CanvasScale.PixelsInWorld(canvas, slot.Place, slot.Pixels))
            {
                graphic.SetVerticesDirty();
            }
        }
    }

    private static CanvasClip ClipOf(Graphic graphic) => graphic.Mask?.Clip ?? CanvasClip.Everything;

    private static float AlphaOf(Graphic graphic) => graphic.Group?.WholeAlpha ?? 1;

    /// <summary>Gives each graphic its part in drawing order, and keeps what was written already.</summary>
    private void Arrange(List<Graphic> graphics)
    {
        int total = 0;
        foreach (Graphic graphic in graphics)
        {
            // A graphic that is new here, or comes back from another mesh, starts with an empty
            // slot, so nothing is copied for it below and it is built afresh.
            if (graphic.Slot.Mesh != this || graphic.Slot.Arrangement != m_Arrangement)
            {
                graphic.Slot = new CanvasSlot { Mesh = this, Capacity = graphic.ExpectedRectangles };
                graphic.SetVerticesDirty();
            }

            total += graphic.Slot.Capacity;
        }

        (m_Vertices, m_Spare) = (m_Spare, m_Vertices);
        if (m_Vertices.Length < total * 4)
        {
            // Half as much again as needed, so that small growth doesn't allocate each time.
            m_Vertices = new CanvasVertex[total * 6];
        }

        int start = 0;
        foreach (Graphic graphic in graphics)
        {
            ref CanvasSlot slot = ref graphic.Slot;
            Span<CanvasVertex> part = m_Vertices.AsSpan(start * 4, slot.Capacity * 4);
            m_Spare.AsSpan(slot.Start * 4, slot.Used * 4).CopyTo(part);
            // The array still holds corners of an older arrangement, and batches run across unused
            // room. Cleared corners all lie in one point and show nothing.
            part[(slot.Used * 4)..].Clear();
            slot.Start = start;
            slot.Arrangement = m_Arrangement + 1;
            start += slot.Capacity;
        }

        m_Length = total * 4;
        m_Arrangement++;
    }

    /// <summary>
    /// Records in the slot all that HasChanged compares later, then writes the corners if they fit.
    /// </summary>
    private void Build(Graphic graphic, ref CanvasSlot slot, Canvas canvas)
    {
        graphic.IsMoved = false;
        _ = graphic.Transform.WorldMatrix;
        slot.Place = canvas.PlaceOf(graphic.Transform);
        slot.Rect = graphic.RectTransform.Rect;
        slot.Alpha = AlphaOf(graphic);
        slot.Clip = ClipOf(graphic);
        // In the world the density depends on where each graphic is seen from; otherwise the scale
        // of the whole canvas decides.
        slot.Pixels = canvas.InWorld ? CanvasScale.PixelsInWorld(canvas, slot.Place, slot.Pixels) : m_Scale.PixelsIn(slot.Place);
        graphic.Populate(s_Helper, slot.Pixels);
        slot.Texture = graphic.OwnTexture ?? s_Helper.Texture;
        slot.IsWaiting = s_Helper.IsWaiting;

        int needed = CountRectangles(s_Helper.Triangles);
        if (needed > slot.Capacity)
        {
            // It is written in the next pass, with some room for its next change.
            m_HasRoom = false;
            // 10 rectangles get room for 12. Start and Used stay as they are, because Arrange
            // still copies the old corners by them.
            slot.Capacity = needed + (needed / 4);
            graphic.SetVerticesDirty();
            return;
        }

        // Covers the old corners too: going from 5 rectangles to 3 writes 12 corners and clears
        // the other 8.
        Span<CanvasVertex> part = m_Vertices.AsSpan(slot.Start * 4, Math.Max(needed, slot.Used) * 4);
        Write(part, slot, graphic.RendererColor, m_Scale.Snap(slot.Rect, slot.Place, graphic.KeepsSize));
        part[(needed * 4)..].Clear();
        slot.Used = needed;
    }

    /// <summary>Two triangles that share their longest side make one rectangle; a single one takes as much room.</summary>
    private static int CountRectangles(ReadOnlySpan<int> triangles)
    {
        int count = 0;
        for (int i = 0; i < triangles.Length; i += 3)
        {
            count++;
            // Together with the loop's own step this skips both triangles: 0, 1, 2, 2, 3, 0 counts
            // once.
            i += IsRectangle(triangles, i) ? 3 : 0;
        }

        return count;
    }

    /// <summary>
    /// Knows only this order of corners: the second triangle begins where the first ends, and ends
    /// where the first begins.
    /// </summary>
    private static bool IsRectangle(ReadOnlySpan<int> triangles, int at) =>
        at + 6 <= triangles.Length && triangles[at + 2] == triangles[at + 3] && triangles[at] == triangles[at + 5];

    /// <summary>
    /// Must walk the triangles just as CountRectangles does, since the room was measured by it.
    /// </summary>
    private static void Write(Span<CanvasVertex> part, in CanvasSlot slot, Color tint, in Matrix4x4 place)
    {
        ReadOnlySpan<UIVertex> vertices = s_Helper.Vertices;
        ReadOnlySpan<int> triangles = s_Helper.Triangles;
        Vector4 factor = tint.ToVector() * new Vector4(1, 1, 1, slot.Alpha);
        int at = 0;
        for (int i = 0; i < triangles.Length; i += 3)
        {
            bool isRectangle = IsRectangle(triangles, i);
            Write(ref part[at++], vertices[triangles[i]], slot.Clip, factor, place);
            Write(ref part[at++], vertices[triangles[i + 1]], slot.Clip, factor, place);
            Write(ref part[at++], vertices[triangles[i + 2]], slot.Clip, factor, place);
            // For 0, 1, 2, 2, 3, 0 this is corner 3; a single triangle repeats its last corner, so
            // the rectangle's other half has no area.
            Write(ref part[at++], vertices[triangles[isRectangle ? i + 4 : i + 2]], slot.Clip, factor, place);
            i += isRectangle ? 3 : 0;
        }
    }

    private static void Write(ref CanvasVertex target, in UIVertex vertex, CanvasClip clip, Vector4 factor, in Matrix4x4 place)
    {
        target.Position = Vector3.Transform(vertex.Position, place);
        target.Place = vertex.Place;
        target.Clip = clip;
        Vector4 color = Vector4.Clamp(vertex.Color.ToVector() * factor, Vector4.Zero, Vector4.One);
        // Multiplies the colour by its alpha and rounds by adding a half: (1, 0.5, 0, 0.5) gives
        // the bytes 128, 64, 0, 128, with red lowest. The clamp before keeps each within a byte.
        color *= new Vector4(color.W, color.W, color.W, 1) * 255;
        color += new Vector4(0.5f);
        target.Color = (uint)color.X | ((uint)color.Y << 8) | ((uint)color.Z << 16) | ((uint)color.W << 24);
    }

    private void FindBatches(List<Graphic> graphics)
    {
        m_Batches.Clear();
        foreach (Graphic graphic in graphics)
        {
            ref readonly CanvasSlot slot = ref graphic.Slot;
            // An empty graphic must not split its neighbours into two batches.
            if (slot.Used == 0)
            {
                continue;
            }

            if (m_Batches.Count > 0 && m_Batches[^1].Texture == slot.Texture)
            {
                // Reaches over the unused room between both: after a batch from 0, a graphic at 4
                // with 3 rectangles makes the length 7. This relies on Start rising in drawing
                // order and on unused room being cleared.
                m_Batches[^1] = m_Batches[^1] with { Length = slot.Start + slot.Used - m_Batches[^1].Start };
            }
            else
            {
                m_Batches.Add(new CanvasBatch(slot.Texture, slot.Start, slot.Used));
            }
        }
    }
}
