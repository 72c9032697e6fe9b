/*
 * Turns a shape's settings into lines in world space, which a LineRenderer on the same object
 * shows. Setters of shape and colour store the value and raise a flag; OnLateUpdate draws anew
 * when that flag is up or when the object's world matrix or the camera's view matrix differs from
 * the last drawing. The shape methods work in the object's local space, and DrawArc and DrawLine
 * apply m_Matrix at the end, so that matrix must be stored before Draw runs. The sphere also
 * depends on where the camera is, because its outline and the pale parts of its circles follow the
 * view.
 */
using System;
using System.Numerics;
using App.General;
using Engine;

namespace App.UI;

/// <summary>Draws the edges of a sphere, a box or a capsule around its object. They are worked out anew when the camera or the shape has moved.</summary>
[ExecutionOrder(MainCamera.kExecutionOrder + 1)]
public sealed class PrimitiveRenderer : Component
{
    private const int ArcPoints = 60;
    private const int ShownThroughEverything = 8;
    private const int HiddenByWhatIsNearer = 4;

    /// <summary>As a share of how far away they are, so that lines look equally thin from everywhere.</summary>
    private const float LineWidth = 0.003f;

    private static readonly Vector3[] s_Axes = [Vector3.UnitX, Vector3.UnitY, Vector3.UnitZ];

    /// <summary>
    /// Scratch space that DrawArc fills anew for each arc.
    /// </summary>
    private readonly Vector3[] m_Arc = new Vector3[ArcPoints];
    private LineRenderer m_Lines = null!;
    private Matrix4x4 m_Matrix;
    private Matrix4x4 m_View;
    /// <summary>
    /// Starts true, so that the first update with a camera draws.
    /// </summary>
    private bool m_IsChanged = true;
    private Vector3 m_Center;
    private Vector3 m_Size = Vector3.One;
    private float m_AlphaBackLine = 0.2f;
    private Color m_LineColor = new(0.56f, 1, 0.588f, 0.702f);
    private PrimitiveType m_PrimitiveType;
    private int m_ZTest = HiddenByWhatIsNearer;

    public enum PrimitiveType
    {
        SPHERE = 0,
        BOX = 1,
        CAPSULE = 2,
    }

    public PrimitiveType primitiveType { get => m_PrimitiveType; set => Change(ref m_PrimitiveType, value); }

    public Color lineColor { get => m_LineColor; set => Change(ref m_LineColor, value); }

    /// <summary>How much of their colour lines behind a sphere keep.</summary>
    public float alphaBackLine { get => m_AlphaBackLine; set => Change(ref m_AlphaBackLine, Math.Clamp(value, 0, 1)); }

    public Vector3 center { get => m_Center; set => Change(ref m_Center, value); }

    /// <summary>The radius of a sphere in all three; the edges of a box; radius, height and radius of a capsule.</summary>
    public Vector3 size { get => m_Size; set => Change(ref m_Size, value); }

    /// <summary>8 shows the lines through everything, 4 where nothing nearer hides them.</summary>
    public int zTest
    {
        get => m_ZTest;
        // Needs m_Lines, which OnCreate adds. It replaces the material alone: the points don't
        // depend on it, so nothing is drawn anew.
        set
        {
            m_ZTest = value;
            m_Lines.Material = new Material(value == ShownThroughEverything ? Shader.PlainOver : Shader.PlainBlended);
        }
    }

    protected override void OnCreate()
    {
        m_Lines = GameObject.AddComponent<LineRenderer>();
        // Runs the setter for its effect: it gives the new LineRenderer its first material.
        zTest = m_ZTest;
    }

    protected override void OnEnable() => m_Lines.Enabled = true;

    protected override void OnLateUpdate()
    {
        if (MainCamera.instance?.cacheCamera is not { } camera)
        {
            // The flag stays up here, so a change made without a camera is drawn once there is
            // one.
            return;
        }

        Matrix4x4 matrix = Transform.WorldMatrix;
        Matrix4x4 view = camera.ViewMatrix;
        if (m_IsChanged || matrix != m_Matrix || view != m_View)
        {
            (m_IsChanged, m_Matrix, m_View) = (false, matrix, view);
            Draw(camera);
        }
    }

    protected override void OnDisable() => m_Lines.Enabled = false;

    private void Change<T>(ref T field, T value)
    {
        field = value;
        m_IsChanged = true;
    }

    private void Draw(Camera camera)
    {
        m_Lines.Clear();
        m_Lines.Width = LineWidth * Vector3.Distance(camera.Transform.Position, Vector3.Transform(m_Center, m_Matrix));
        Vector3 extent = Vector3.Abs(m_Size);
        switch (m_PrimitiveType)
        {
            case PrimitiveType.SPHERE:
                // The lower bound keeps the divisions by the radius in DrawSphere away from zero.
                DrawSphere(camera, MathF.Max(MathF.Max(extent.X, extent.Y), MathF.Max(extent.Z, 0.00001f)));
                break;

            case PrimitiveType.BOX:
                DrawBox(extent / 2);
                break;

            case PrimitiveType.CAPSULE:
                float radius = MathF.Max(extent.X, extent.Z);
                // The height includes both caps, so it can't be less than two radii: radius 1 and
                // height 1 give height 2, which is a ball.
                DrawCapsule(radius, MathF.Max(extent.Y, 2 * radius));
                break;
        }
    }

    /// <summary>Its outline, and a circle about each axis whose hidden part is pale.</summary>
    private void DrawSphere(Camera camera, float radius)
    {
        Matrix4x4.Invert(m_Matrix, out Matrix4x4 toLocal);
        if (camera.Orthographic)
        {
            Vector3 forward = Vector3.Normalize(Vector3.TransformNormal(camera.Transform.Forward, toLocal));
            DrawDisc(m_Center, forward, radius, m_LineColor);
            foreach (Vector3 axis in s_Axes)
            {
                // Seen in parallel, exactly half of a circle faces the camera. For an axis along
                // the view the cross product is zero and DrawArc draws nothing; the outline
                // already is that circle.
                DrawTwoShaded(axis, Vector3.Cross(axis, forward), 180, radius);
            }

            return;
        }

        Vector3 way = Vector3.TransformNormal(Vector3.Transform(m_Center, m_Matrix) - camera.Transform.Position, toLocal);
        float square = radius * radius;
        // The square of how far the outline's plane lies from the centre, r²/d. Radius 1 seen from
        // distance 2 gives 0.25: the outline moves 0.5 towards the camera and has radius √0.75,
        // about 0.87. From within the sphere this is at least r², and there is no outline.
        float offset = square * square / way.LengthSquared();
        bool isOutside = offset < square;
        if (isOutside)
        {
            DrawDisc(m_Center - (way * (square / way.LengthSquared())), way, MathF.Sqrt(square - offset), m_LineColor);
        }

        foreach (Vector3 axis in s_Axes)
        {
            float angle = MathF.Acos(Math.Clamp(Vector3.Dot(Vector3.Normalize(way), axis), -1, 1));
            float slope = MathF.Tan((MathF.PI / 2) - MathF.Min(angle, MathF.PI - angle));
            // Comes to r / (d · sin(angle)), the sine of the angle that the hidden part takes from
            // either end of the near half circle. From 1 upwards the whole circle lies behind the
            // outline and is drawn pale.
            float hidden = MathF.Sqrt(offset + (offset * slope * slope)) / radius;
            if (isOutside && hidden < 1)
            {
                float edge = MathF.Asin(hidden) * (180 / MathF.PI);
                // Starts sideways to the view and turns by the edge towards the camera. With
                // radius 1, distance 2 and an axis across the view, the edge is 30°, so 120° are
                // bright and 240° pale.
                Vector3 from = Vector3.Transform(Vector3.Cross(axis, way), Rotations.AngleAxis(edge, axis));
                DrawTwoShaded(axis, from, (90 - edge) * 2, radius);
            }
            else
            {
                DrawDisc(m_Center, axis, radius, backColor);
            }
        }
    }

    private Color backColor => m_LineColor with { A = m_LineColor.A * m_AlphaBackLine };

    private void DrawTwoShaded(Vector3 axis, Vector3 from, float angle, float radius)
    {
        DrawArc(m_Center, axis, from, angle, radius, m_LineColor);
        // Goes from the same start the other way round, so that both arcs together close the
        // circle: 120° and -240°.
        DrawArc(m_Center, axis, from, angle - 360, radius, backColor);
    }

    private void DrawBox(Vector3 half)
    {
        for (int corner = 0; corner < 8; corner++)
        {
            for (int axis = 0; axis < 3; axis++)
            {
                // Bit n of a corner tells its side along axis n. Drawing just from the end whose
                // bit is clear gives each of the 12 edges once: corner 5 leads to 7 alone.
                if ((corner & (1 << axis)) == 0)
                {
                    DrawLine(FindCorner(corner), FindCorner(corner | (1 << axis)));
                }
            }
        }

        Vector3 FindCorner(int corner) =>
            m_Center + (half * new Vector3((corner & 1) == 0 ? -1 : 1, (corner & 2) == 0 ? -1 : 1, (corner & 4) == 0 ? -1 : 1));
    }

    private void DrawCapsule(float radius, float height)
    {
        // From the middle to the centre of a cap's half sphere: radius 0.5 and height 2 give 0.5.
        Vector3 up = Vector3.UnitY * ((height / 2) - radius);
        // The angles differ in sign because a positive turn about Z takes X up to Y, but one about
        // X takes Z down.
        foreach ((Vector3 side, Vector3 axis, float angle) in (ReadOnlySpan<(Vector3, Vector3, float)>)[(Vector3.UnitX, Vector3.UnitZ, 180), (Vector3.UnitZ, Vector3.UnitX, -180)])
        {
            DrawArc(m_Center + up, axis, side, angle, radius, m_LineColor);
            DrawArc(m_Center - up, axis, side, -angle, radius, m_LineColor);
            DrawLine(m_Center + up + (side * radius), m_Center - up + (side * radius));
            DrawLine(m_Center + up - (side * radius), m_Center - up - (side * radius));
        }

        DrawDisc(m_Center + up, Vector3.UnitY, radius, m_LineColor);
        DrawDisc(m_Center - up, Vector3.UnitY, radius, m_LineColor);
    }

    private void DrawDisc(Vector3 middle, Vector3 normal, float radius, Color color)
    {
        Vector3 from = Vector3.Cross(normal, Vector3.UnitY);
        // A normal along Y has no cross product with Y, so X takes its place; otherwise the
        // capsule's rings would be missing.
        DrawArc(middle, normal, from.LengthSquared() < 0.001f ? Vector3.Cross(normal, Vector3.UnitX) : from, 360, radius, color);
    }

    private void DrawArc(Vector3 middle, Vector3 normal, Vector3 from, float angle, float radius, Color color)
    {
        if (from == Vector3.Zero)
        {
            // Without a direction to start from, normalizing would give NaN points.
            return;
        }

        from = Vector3.Normalize(from) * radius;
        for (int i = 0; i < ArcPoints; i++)
        {
            // Dividing by one less than the count puts the last point exactly at the full angle,
            // so that 360° closes the circle.
            m_Arc[i] = Vector3.Transform(middle + Vector3.Transform(from, Rotations.AngleAxis(angle * i / (ArcPoints - 1), normal)), m_Matrix);
        }

        m_Lines.Add(m_Arc, color);
    }

    private void DrawLine(Vector3 from, Vector3 to) => m_Lines.Add([Vector3.Transform(from, m_Matrix), Vector3.Transform(to, m_Matrix)], m_LineColor);
}
