/*
 * Steps a fixed pool of particles on the processor and hands a shared mesh one transform and
 * colour for each of them. OnEnable sizes the pool once through Prepare, and Begin starts the
 * clock and the dice. While it plays or has pieces alive, OnLateUpdate moves the living ones, then
 * refills dead slots with what the emitters owe; FindSphere turns the result into m_Nodes. Each
 * emitter owns a run of m_Counts[i] slots in m_Particles, and slot n is node n of the mesh, so
 * loops over the slots must keep the emitters' order.
 */
using System;
using System.Numerics;

namespace Engine;

/// <summary>
/// Throws pieces of paper: all that its emitters name, in one draw. The same seed gives the same flight. Playing, stopping and clearing
/// go for the systems below it too.
/// </summary>
public sealed class ParticleSystem : Renderer
{
    /// <summary>Three vectors for a piece's place and one for its colour.</summary>
    private const int NodeSize = 4;

    [Authored] private float m_Duration = 1;
    [Authored] private bool m_Loop;
    [Authored] private bool m_PlaysAtOnce = true;
    /// <summary>
    /// When set, pieces are kept in world space and don't follow the object; otherwise they are
    /// kept in the object's space and its matrix is applied only for drawing.
    /// </summary>
    [Authored] private bool m_World;
    [Authored] private float m_Near;
    /// <summary>
    /// 0 draws a new seed at each start.
    /// </summary>
    [Authored] private int m_Seed;
    [Authored] private Emitter[] m_Emitters = [];

    private Particle[] m_Particles = [];
    private Vector4[] m_Nodes = [];
    private int[] m_Counts = [];
    /// <summary>
    /// For each emitter, the fraction of a piece that Rate has earned but not yet thrown.
    /// </summary>
    private float[] m_Owed = [];
    private Mesh? m_Mesh;
    private Dice m_Dice;
    /// <summary>
    /// Seconds into the current round, and the start of the span that ThrowUntil covers next.
    /// </summary>
    private float m_Time;
    /// <summary>
    /// Kept equal to the number of slots whose IsAlive holds; FindSphere relies on it to have at
    /// least one piece to measure.
    /// </summary>
    private int m_Living;

    /// <summary>Seconds in which it throws.</summary>
    public float Duration { get => m_Duration; set => m_Duration = value; }

    /// <summary>It begins again whenever its time is over.</summary>
    public bool Loop { get => m_Loop; set => m_Loop = value; }

    /// <summary>Switches its object off when it has stopped and the last piece is gone.</summary>
    public bool HidesAtEnd { get; set; }

    /// <summary>It still throws.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>It or one below it still throws or has pieces about.</summary>
    public bool IsAlive => IsAnyAlive(Transform);

    internal override ReadOnlySpan<Vector4> Nodes => m_Nodes;

    /// <summary>From the beginning; what is still in the air goes on.</summary>
    public void Play() => ForAll(Transform, static system => system.Begin());

    /// <summary>Throws no more; what is in the air lands.</summary>
    public void Stop() => ForAll(Transform, static system => system.IsPlaying = false);

    /// <summary>Nothing is left, from one moment to the next.</summary>
    public void Clear() => ForAll(Transform, static system => system.Forget());

    /// <summary>Takes along what flies free when the map's origin moves.</summary>
    public void Shift(Vector3 way)
    {
        // The span is empty for pieces in the object's space, since they move with the object
        // anyway.
        foreach (ref Particle particle in m_Particles.AsSpan(0, m_World ? m_Particles.Length : 0))
        {
            particle.Place += way;
            // The landing height has to move too, or pieces would come to rest above or below the
            // shifted ground.
            particle.Floor += way.Y;
        }
    }

    protected override void OnEnable()
    {
        Material ??= EngineHost.Current.Drawing.ModelMeshes.Material;
        // Done once: later changes of Duration or Loop leave the number of slots as it is.
        if (m_Mesh is null)
        {
            Prepare();
        }

        base.OnEnable();
        if (m_PlaysAtOnce)
        {
            Begin();
        }
    }

    protected override void OnDisable()
    {
        Forget();
        base.OnDisable();
    }

    protected override void OnLateUpdate()
    {
        if (Time.Delta <= 0)
        {
            return;
        }

        if (IsPlaying || m_Living > 0)
        {
            Advance(Time.Delta);
            OnMoved();
        }

        // Checked after Advance, so the object goes off in the same frame in which the last piece
        // dies.
        if (HidesAtEnd && !IsPlaying && m_Living == 0)
        {
            GameObject.SetActive(false);
        }
    }

    /// <summary>Writes where each piece is, for the cameras that draw now.</summary>
    private protected override Vector4 FindSphere()
    {
        ShownMesh = m_Living > 0 ? m_Mesh : null;
        if (m_Living == 0)
        {
            return default;
        }

        Matrix4x4 world = Transform.WorldMatrix;
        Quaternion turn = Transform.Rotation;
        Quaternion eye = EngineHost.Current.Drawing.FindCamera(GameObject.Layer)?.Transform.Rotation ?? Quaternion.Identity;
        float worldScale = LargestScale(world);
        // World pieces took the object's scale into their Size in LetFly; applying it here again
        // would count it twice.
        float scale = m_World ? 1 : worldScale;
        // Scaled because Near is a length in the object's space.
        Vector3 towardsEye = Vector3.Transform(-Vector3.UnitZ, eye) * worldScale;
        Vector3 min = new(float.MaxValue);
        Vector3 max = new(float.MinValue);
        int at = 0;
        for (int i = 0; i < m_Emitters.Length; i++)
        {
            Emitter emitter = m_Emitters[i];
            for (int k = 0; k < m_Counts[i]; k++, at++)
            {
                ref readonly Particle particle = ref m_Particles[at];
                Span<Vector4> node = m_Nodes.AsSpan(at * NodeSize, NodeSize);
                if (!particle.IsAlive)
                {
                    // All corners in one point: nothing to see.
                    node.Clear();
                    continue;
                }

                Vector3 place = particle.SwungPlace(emitter.Sway);
                place = (m_World ? place : Vector3.Transform(place, world)) + (towardsEye * (m_Near + emitter.Near));
                Quaternion held;
                if (emitter.Facing is ParticleFacing.Camera or ParticleFacing.Way)
                {
                    held = particle.TurnTo(eye, m_World ? particle.Speed : Vector3.TransformNormal(particle.Speed, world), emitter.Facing);
                }
                else
                {
                    held = m_World ? particle.Turn(emitter.Facing) : turn * particle.Turn(emitter.Facing);
                }

                float age = particle.Age / particle.Life;
                float size = particle.Size * scale * (emitter.Grow?.Evaluate(age) ?? 1);
                // Fold narrows only the shape's own X axis, so the piece opens and shuts like a
                // card.
                Write(node, place, held, new Vector3(size * emitter.Fold.Evaluate(age), size, size));
                node[3] = emitter.ColorOf(particle).ToVector();
                min = Vector3.Min(min, place - new Vector3(size));
                max = Vector3.Max(max, place + new Vector3(size));
            }
        }

        // The sphere around the box: its centre and half its diagonal.
        return new Vector4((min + max) / 2, Vector3.Distance(min, max) / 2);
    }

    /// <summary>
    /// Each of the first three vectors gives one coordinate: its dot product with a corner (x, y,
    /// z, 1). Size multiplies the shape's own axes before the turn. Unturned, with size 2 and
    /// place.X 5, node[0] is (2, 0, 0, 5), which takes a corner at x = 1 to 7.
    /// </summary>
    private static void Write(Span<Vector4> node, Vector3 place, Quaternion turn, Vector3 size)
    {
        Matrix4x4 held = Matrix4x4.CreateFromQuaternion(turn);
        node[0] = new Vector4(new Vector3(held.M11, held.M21, held.M31) * size, place.X);
        node[1] = new Vector4(new Vector3(held.M12, held.M22, held.M32) * size, place.Y);
        node[2] = new Vector4(new Vector3(held.M13, held.M23, held.M33) * size, place.Z);
    }

    private static void ForAll(Transform from, Action<ParticleSystem> action)
    {
        if (from.GameObject.GetComponent<ParticleSystem>() is { } system)
        {
            action(system);
        }

        foreach (Transform child in from.Children)
        {
            ForAll(child, action);
        }
    }

    private static bool IsAnyAlive(Transform from)
    {
        if (from.GameObject.GetComponent<ParticleSystem>() is { } system && (system.IsPlaying || system.m_Living > 0))
        {
            return true;
        }

        foreach (Transform child in from.Children)
        {
            if (IsAnyAlive(child))
            {
                return true;
            }
        }

        return false;
    }

    private void Prepare()
    {
        // Without a loop, Count 10, Rate 20, Delay 0.25, a longest life of 2 and a duration of 1
        // give 10 + 20 * 0.75 = 25 slots.
        m_Counts = Array.ConvertAll(m_Emitters, emitter => emitter.Capacity(m_Duration, m_Loop));
        int count = 0;
        foreach (int one in m_Counts)
        {
            count += one;
        }

        // A mesh corner names its piece by one byte, so the numbers end at 255.
        if (count > byte.MaxValue + 1)
        {
            throw new InvalidOperationException($"An effect can't have {count} pieces at once; {byte.MaxValue + 1} are the most.");
        }

        m_Particles = new Particle[count];
        m_Nodes = new Vector4[count * NodeSize];
        m_Owed = new float[m_Emitters.Length];
        m_Mesh = EngineHost.Current.Drawing.ParticleMeshes.Find(m_Emitters, m_Counts);
    }

    private void Begin()
    {
        if (IsRunning)
        {
            m_Dice = new Dice(m_Seed != 0 ? m_Seed : EngineHost.Current.Random.Range(1, int.MaxValue));
            m_Time = 0;
            Array.Clear(m_Owed);
            IsPlaying = true;
        }
    }

    private void Forget()
    {
        IsPlaying = false;
        m_Living = 0;
        // A zeroed particle has Age 0 and Life 0, which counts as dead, so its slot is free.
        Array.Clear(m_Particles);
        OnMoved();
    }

    private void Advance(float seconds)
    {
        // Pull is a length in the object's space: world pieces need it scaled here, the others get
        // the scale from the matrix when drawn.
        float scale = m_World ? LargestScale(Transform.WorldMatrix) : 1;
        int first = 0;
        m_Living = 0;
        for (int i = 0; i < m_Emitters.Length; i++)
        {
            foreach (ref Particle particle in m_Particles.AsSpan(first, m_Counts[i]))
            {
                if (particle.IsAlive)
                {
                    particle.Step(m_Emitters[i], scale, seconds);
                    m_Living += particle.IsAlive ? 1 : 0;
                }
            }

            first += m_Counts[i];
        }

        if (IsPlaying)
        {
            // Comes after the steps, so slots freed in this frame can be used again and new pieces
            // begin at age 0.
            Throw(seconds);
        }
    }

    /// <summary>Throws what falls due in this frame.</summary>
    private void Throw(float seconds)
    {
        // With a duration of 1, a time of 0.9 and a frame of 0.3, the first call covers 0.9 to 1
        // and, in a loop, the second covers 0 to 0.2. However long the frame, it wraps only once.
        float end = m_Time + seconds;
        ThrowUntil(MathF.Min(end, m_Duration));
        if (end < m_Duration)
        {
            return;
        }

        IsPlaying = m_Loop;
        // Must come before the second ThrowUntil, which reads it as its start.
        m_Time = 0;
        if (m_Loop)
        {
            ThrowUntil(MathF.Min(end - m_Duration, m_Duration));
        }
    }

    private void ThrowUntil(float end)
    {
        int first = 0;
        for (int i = 0; i < m_Emitters.Length; i++)
        {
            Emitter emitter = m_Emitters[i];
            // Counts only the part of the span after the delay. At Rate 10, frames of 0.25 seconds
            // earn 2.5 each: the first throws 2 and keeps 0.5, the second throws 3.
            m_Owed[i] += emitter.Rate * MathF.Max(0, end - MathF.Max(m_Time, emitter.Delay));
            int count = (int)m_Owed[i];
            m_Owed[i] -= count;
            // The span includes its start but not its end, so neighbouring spans can't both throw
            // the burst.
            count += m_Time <= emitter.Delay && emitter.Delay < end ? emitter.Count : 0;
            // Searches only this emitter's own slots, because their nodes carry its shape. Pieces
            // that find no free slot are dropped, not owed.
            foreach (ref Particle free in m_Particles.AsSpan(first, m_Counts[i]))
            {
                if (count > 0 && !free.IsAlive)
                {
                    // The dice go by reference so that each piece carries on the sequence; a copy
                    // would repeat the same piece.
                    free = emitter.Begin(ref m_Dice);
                    LetFly(ref free);
                    m_Living++;
                    count--;
                }
            }

            first += m_Counts[i];
        }

        m_Time = end;
    }

    /// <summary>Lets a new piece fly in the world, if it doesn't move with the object. Up is up there, however the object is held.</summary>
    private void LetFly(ref Particle particle)
    {
        // Pieces in the object's space keep Floor 0, the plane through the object's origin.
        if (m_World)
        {
            Matrix4x4 world = Transform.WorldMatrix;
            particle.Place = Vector3.Transform(particle.Place, world);
            particle.Speed *= LargestScale(world);
            particle.Size *= LargestScale(world);
            // Taken at the throw: the piece lands at this height even if the object moves
            // afterwards.
            particle.Floor = world.Translation.Y;
        }
    }
}
