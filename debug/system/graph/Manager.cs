/*
 * Times the steps of each frame with a stopwatch shared by two probes, and draws the result as a
 * scrolling picture. The probes note when each step begins and ends; at the end of the frame
 * FinishFrames turns those ticks into heights, hands them to the materials and restarts the watch.
 * The next late update queues the copies that scroll the picture and add the column. The frame
 * counter works apart from this, on the engine's own time. OnCreate has to make the probes before
 * the graph can be switched, since switching it sets them too.
 */
using System.Collections;
using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Engine;

namespace Fwk.DebugSystem.FPSGraph;

/// <summary>Frames a second, and a picture that gets one column a frame: where its time went. A column is 50 ms high.</summary>
public sealed class Manager : Component
{
    /// <summary>Seconds that the counter sums up.</summary>
    private const float UpdateInterval = 0.5f;
    /// <summary>
    /// Columns to a second, so one column is 1/20 s. A frame of 25 ms comes out as 0.5, and one
    /// longer than 50 ms as more than 1.
    /// </summary>
    private const float FrameMaxR = 20;
    private const int TextureWidth = 256;
    private const int TextureHeight = 128;

    [Authored] private Image m_ImageFPSCounter = null!;
    [Authored] private RawImage m_RawImageFPSGraph = null!;
    [Authored] private Text m_TextFPSCounter = null!;
    [Authored] private Camera m_Camera = null!;
    [Authored] private Material m_MaterialScroller = null!;
    [Authored] private Material m_MaterialPutterFixedPhysics = null!;
    [Authored] private Material m_MaterialUpdateAnimeLate = null!;

    private readonly Stopwatch m_StopWatch = new();
    private CheckerFirst m_First = null!;
    private CheckerLast m_Last = null!;
    private RenderTexture m_RT0 = null!;
    private RenderTexture m_RT1 = null!;
    private bool m_DisplayFPSCounter;
    private float m_Accum;
    private int m_Frames;
    private float m_TimeLeft = UpdateInterval;
    /// <summary>
    /// No frame rate is negative, so the first result differs from this and gets written.
    /// </summary>
    private float m_LastResult = -1;

    private bool displayFPSGraph => m_RawImageFPSGraph.Enabled;

    /// <summary>In columns of the graph.</summary>
    public static float CalcRatio(long ticks) => (float)((double)ticks / Stopwatch.Frequency) * FrameMaxR;

    public void SetDisplayFPSCounter(bool value)
    {
        m_DisplayFPSCounter = value;
        m_ImageFPSCounter.GameObject.SetActive(value);
        // Both displays share this component, so hiding one must not stop it while the other is
        // shown.
        Enabled = m_DisplayFPSCounter || displayFPSGraph;
    }

    /// <summary>Hidden, it neither measures nor draws.</summary>
    public void SetDisplayFPSGraph(bool value)
    {
        m_RawImageFPSGraph.Enabled = value;
        m_First.Enabled = value;
        m_Last.Enabled = value;
        m_Camera.Enabled = value;
        // While the graph is hidden nothing restarts the watch at the end of a frame, so the
        // hidden time would otherwise land in the first column.
        m_StopWatch.Restart();
        Enabled = m_DisplayFPSCounter || value;
    }

    protected override void OnCreate()
    {
        m_First = AddProbe<CheckerFirst>();
        m_Last = AddProbe<CheckerLast>();
        m_RT0 = new RenderTexture(TextureWidth, TextureHeight) { Name = "FPSGraph 0" };
        m_RT1 = new RenderTexture(TextureWidth, TextureHeight) { Name = "FPSGraph 1" };
        m_RawImageFPSGraph.Color = new Color(1, 1, 1, 0.7f);
        SetDisplayFPSCounter(false);
        SetDisplayFPSGraph(false);
    }

    protected override void OnStart() => StartRoutine(FinishFrames());

    protected override void OnUpdate()
    {
        if (m_DisplayFPSCounter && Time.Delta > 0)
        {
            Count();
        }
    }

    /// <summary>Draws what the end of the last frame found.</summary>
    protected override void OnLateUpdate()
    {
        if (!displayFPSGraph)
        {
            return;
        }

        // The copies are queued anew in each frame; without this, those of earlier frames would
        // pile up.
        m_Camera.Commands.Clear();
        // The old picture goes scrolled into m_RT1, back to m_RT0 with the fixed step, and again
        // to m_RT1 with the rest. The swap at the end makes that finished picture the source of
        // the next frame.
        m_Camera.Commands.AddBlit(m_RT0, m_RT1, m_MaterialScroller);
        m_Camera.Commands.AddBlit(m_RT1, m_RT0, m_MaterialPutterFixedPhysics);
        m_Camera.Commands.AddBlit(m_RT0, m_RT1, m_MaterialUpdateAnimeLate);
        m_RawImageFPSGraph.Texture = m_RT1;
        (m_RT0, m_RT1) = (m_RT1, m_RT0);
    }

    protected override void OnDestroy()
    {
        // The queued copies refer to both textures, so they go first.
        m_Camera.Commands.Clear();
        m_RT0.Destroy();
        m_RT1.Destroy();
    }

    private T AddProbe<T>()
        where T : CheckerBase, new()
    {
        T probe = new GameObject(typeof(T).Name, Transform).AddComponent<T>();
        probe.stopWatch = m_StopWatch;
        return probe;
    }

    private void Count()
    {
        m_TimeLeft -= Time.Delta;
        // Time.Delta is scaled, and dividing the scale by it gives the real rate: at half speed a
        // delta of 0.01 counts as 50, not 100.
        m_Accum += Time.Scale / Time.Delta;
        m_Frames++;
        if (m_TimeLeft > 0)
        {
            return;
        }

        // The mean of the rates of the single frames: 100 and 50 give 75.
        float result = m_Accum / m_Frames;
        (m_Accum, m_Frames, m_TimeLeft) = (0, 0, UpdateInterval);
        if (result != m_LastResult)
        {
            m_LastResult = result;
            m_TextFPSCounter.Content = result.ToString("F2", CultureInfo.InvariantCulture);
        }
    }

    /// <summary>Each frame's times count from the end of the one before; its first step is the foot of its column.</summary>
    private IEnumerator FinishFrames()
    {
        while (true)
        {
            yield return Wait.EndOfFrame;
            if (displayFPSGraph)
            {
                // A fixed time of 0 means that no fixed step ran; the column then starts at the
                // update. With a fixed step at 2 ms and the update at 7 ms, begin is 2 ms and the
                // update lies at 0.1.
                long begin = m_First.fixedTime > 0 ? m_First.fixedTime : m_First.updateTime;
                float fixedEnd = m_First.fixedTime > 0 ? CalcRatio(m_Last.fixedTime - begin) : 0;
                m_MaterialPutterFixedPhysics.SetVector("_Vector0", new Vector4(0, fixedEnd, 0, 0));
                m_MaterialPutterFixedPhysics.SetFloat("_MaxLimit", CalcRatio(m_First.updateTime - begin));
                m_MaterialUpdateAnimeLate.SetVector("_Vector0", new Vector4(
                    CalcRatio(m_First.updateTime - begin),
                    CalcRatio(m_Last.updateTime - begin),
                    CalcRatio(m_First.lateUpdateTime - begin),
                    CalcRatio(m_Last.lateUpdateTime - begin)));
                m_MaterialUpdateAnimeLate.SetFloat("_End", CalcRatio(m_StopWatch.ElapsedTicks - begin));
                // Left standing, these would pass for a fixed step in a frame that had none.
                m_First.fixedTime = m_Last.fixedTime = 0;
                m_StopWatch.Restart();
            }
        }
    }
}
