using System.Collections.Generic;
using System.Linq;

namespace Engine;

/// <summary>Culls and, where there is a window, draws: every camera in its order.</summary>
internal sealed class DrawingSystem
{
    private readonly List<Camera> m_Cameras = [];
    private readonly List<Camera> m_Turns = [];
    private readonly List<Canvas> m_Canvases = [];
    private readonly List<Canvas> m_Seen = [];
    private bool m_AreCamerasSorted = true;
    private bool m_AreCanvasesSorted = true;

    /// <summary>Tells what the last frame has shown; none when the next one is drawn whatever it shows.</summary>
    private int? m_Shown;
    private bool m_IsKept;

    public RendererStore Renderers { get; } = new();

    public ModelMeshes ModelMeshes { get; } = new();

    public ParticleMeshes ParticleMeshes { get; } = new();

    /// <summary>All that are switched on.</summary>
    public List<Light> Lights { get; } = [];

    /// <summary>Set while a window is open.</summary>
    public IPainter? Painter
    {
        get;
        set
        {
            field = value;
            Renew();
        }
    }

    /// <summary>All that are switched on, in the order in which they are drawn.</summary>
    public IReadOnlyList<Canvas> Canvases
    {
        get
        {
            Sort();
            return m_Canvases;
        }
    }

    public void Add(Camera camera)
    {
        m_Cameras.Add(camera);
        SortCameras();
    }

    public void Remove(Camera camera) => m_Cameras.Remove(camera);

    /// <summary>The first in order that sees a layer, for what turns to its viewer.</summary>
    public Camera? FindCamera(int layer)
    {
        Sort();
        foreach (Camera camera in m_Cameras)
        {
            if ((camera.Layers & (1 << layer)) != 0)
            {
                return camera;
            }
        }

        return null;
    }

    /// <summary>A canvas reports here while it is switched on.</summary>
    public void Add(Canvas canvas)
    {
        m_Canvases.Add(canvas);
        SortCanvases();
    }

    public void Remove(Canvas canvas) => m_Canvases.Remove(canvas);

    /// <summary>A camera's order has changed.</summary>
    public void SortCameras() => m_AreCamerasSorted = m_AreCanvasesSorted = false;

    /// <summary>A canvas's order has changed.</summary>
    public void SortCanvases() => m_AreCanvasesSorted = false;

    public void Run()
    {
        Sort();
        Renderers.BeginFrame();

        // Who has drawn may switch cameras on and off.
        m_Turns.Clear();
        m_Turns.AddRange(m_Cameras);
        int? picture = Painter is null ? null : Describe();
        bool isKept = m_IsKept && Painter is not null;
        m_IsKept = false;
        if (isKept || (picture is not null && picture == m_Shown))
        {
            return;
        }

        m_Shown = null;
        Painter?.BeginFrame();
        foreach (Camera camera in m_Turns)
        {
            if (camera.IsRunning)
            {
                Draw(camera);
            }
        }

        Painter?.EndFrame();
        m_Shown = picture;
    }

    /// <summary>Draws the next frame also when it shows what the last one did: the screen may have lost its picture.</summary>
    public void Renew() => m_Shown = null;

    /// <summary>Leaves out the next frame.</summary>
    public void KeepPicture() => m_IsKept = true;

    private void Sort()
    {
        if (!m_AreCamerasSorted)
        {
            StableSort(m_Cameras, static camera => camera.Order);
            m_AreCamerasSorted = true;
        }

        if (!m_AreCanvasesSorted)
        {
            StableSort(m_Canvases, static canvas => canvas.SortingOrder);
            StableSort(m_Canvases, static canvas => canvas.Camera?.Order ?? 0);
            PutInnerBehindOuter();
            m_AreCanvasesSorted = true;
        }
    }

    /// <summary>A canvas inside another that has no order of its own comes right after that one.</summary>
    private void PutInnerBehindOuter()
    {
        Canvas[] sorted = [.. m_Canvases];
        m_Canvases.Clear();
        foreach (Canvas canvas in sorted)
        {
            if (canvas.Leader is not { } leader || !sorted.Contains(leader))
            {
                Add(canvas);
            }
        }

        void Add(Canvas canvas)
        {
            m_Canvases.Add(canvas);
            foreach (Canvas inner in sorted)
            {
                if (inner.Leader == canvas)
                {
                    Add(inner);
                }
            }
        }
    }

    /// <summary>Draws one camera out of its turn, with all that has changed up to now.</summary>
    public void DrawNow(Camera camera)
    {
        Draw(camera);
        Renew();
    }

    private static void StableSort<T>(List<T> items, System.Func<T, float> order)
    {
        for (int i = 1; i < items.Count; i++)
        {
            T item = items[i];
            int at = i;
            for (; at > 0 && order(items[at - 1]) > order(item); at--)
            {
                items[at] = items[at - 1];
            }

            items[at] = item;
        }
    }

    /// <summary>Tells what the frame that begins will show.</summary>
    private int? Describe()
    {
        PicturePrint print = default;
        print.Add(Lights, EngineHost.Current.Surroundings.Ambient);
        foreach (Camera camera in m_Turns)
        {
            if (camera.IsRunning)
            {
                Look(camera);
                print.Add(camera, m_Seen);
            }
        }

        return print.Number;
    }

    private void Draw(Camera camera)
    {
        Look(camera);
        Painter?.Draw(camera, camera.List, m_Seen);
        List<Component> components = camera.GameObject.ComponentList;
        for (int i = 0; i < components.Count; i++)
        {
            Component component = components[i];
            if (component.Type.HasRendered && component.IsRunning)
            {
                component.Invoke(Callback.Rendered);
            }
        }
    }

    /// <summary>Finds all that a camera sees, with all that has changed up to now.</summary>
    private void Look(Camera camera)
    {
        m_Seen.Clear();
        foreach (Canvas canvas in m_Canvases)
        {
            if (canvas.Camera == camera)
            {
                m_Seen.Add(canvas);
            }
        }

        Renderers.TakeChanges();
        camera.List.Build(Renderers, camera);
        camera.List.Light = Light.Mix(Lights);
    }
}
