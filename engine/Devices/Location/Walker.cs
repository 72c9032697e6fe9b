using System;
using System.Collections.Generic;
using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>Stands in for the player's legs, and for the satellites that find him: it moves as a person walks, and has a fix each second.</summary>
public sealed class Walker : IPositioning
{
    /// <summary>80 metres a minute.</summary>
    private const float WalkingSpeed = 80f / 60;

    private const float RunningSpeed = 5;
    private const string Key = "Walker.Place";

    private readonly Preferences m_Preferences;
    private readonly GeoPlace m_Home;
    private readonly DateTimeOffset m_Begin = DateTimeOffset.UtcNow;
    private readonly Queue<GeoPlace> m_Way = new();
    private GeoPlace? m_Place;
    private bool m_IsStarted;
    private bool m_IsInHurry;

    /// <param name="preferences">Keep the place from one run to the next.</param>
    /// <param name="home">Where the first walk begins.</param>
    internal Walker(Preferences preferences, GeoPlace home)
    {
        m_Preferences = preferences;
        m_Home = home;
    }

    public GeoPlace Place
    {
        // Read when it is first asked for: reading numbers would hold up the first frame.
        get => m_Place ??= Read(m_Preferences.GetString(Key)) ?? m_Home;
        private set => m_Place = value;
    }

    /// <summary>Where the last step led, in degrees from north to the east.</summary>
    public float Heading { get; private set; }

    /// <summary>No satellite is in sight: the walker goes on unseen.</summary>
    public bool IsLost { get; set; }

    public PositioningStatus Status =>
        !m_IsStarted ? PositioningStatus.Stopped
        : IsLost ? PositioningStatus.Initializing
        : PositioningStatus.Running;

    public Fix Fix { get; private set; }

    public void Start() => m_IsStarted = true;

    public void Stop() => (m_IsStarted, Fix) = (false, default);

    /// <summary>Walks straight to a place.</summary>
    /// <param name="place">Where to.</param>
    /// <param name="isInHurry">Takes the faster pace all the way.</param>
    public void GoTo(GeoPlace place, bool isInHurry = false)
    {
        Stand();
        m_Way.Enqueue(place);
        m_IsInHurry = isInHurry;
    }

    /// <summary>Goes to the beginning of a recorded walk at once, and then along it.</summary>
    public void Follow(IEnumerable<GeoPlace> track)
    {
        Stand();
        foreach (GeoPlace place in track)
        {
            m_Way.Enqueue(place);
        }

        Place = m_Way.TryDequeue(out GeoPlace first) ? first : Place;
    }

    /// <summary>Forgets where it was going.</summary>
    public void Stand()
    {
        m_Way.Clear();
        m_IsInHurry = false;
    }

    /// <summary>Is somewhere else at once, as a bad fix can be.</summary>
    public void Jump(Vector2 metres) => Place = Place.Moved(metres);

    /// <summary>Lets time pass.</summary>
    /// <param name="direction">To the east and north, one long; zero to go on to where it is going.</param>
    /// <param name="isRunning">Takes the faster pace.</param>
    internal void Run(Vector2 direction, bool isRunning)
    {
        bool isLed = direction != Vector2.Zero;
        float reach = (isRunning || (m_IsInHurry && !isLed) ? RunningSpeed : WalkingSpeed) * Time.RealDelta;
        if (isLed)
        {
            Stand();
            Step(direction * reach);
        }

        while (reach > 0 && m_Way.TryPeek(out GeoPlace next))
        {
            Vector2 way = Place.WayTo(next);
            float length = way.Length();
            if (length > reach)
            {
                Step(way * (reach / length));
            }
            else
            {
                Place = m_Way.Dequeue();
            }

            reach -= length;
        }

        TakeFix();
    }

    private static GeoPlace? Read(string text) =>
        text.Split(' ') is [string latitude, string longitude]
        && double.TryParse(latitude, NumberStyles.Float, CultureInfo.InvariantCulture, out double north)
        && double.TryParse(longitude, NumberStyles.Float, CultureInfo.InvariantCulture, out double east)
        && Math.Abs(north) <= 85 && Math.Abs(east) <= 180
            ? new GeoPlace(north, east)
            : null;

    private void Step(Vector2 metres)
    {
        Heading = MathF.Atan2(metres.X, metres.Y) * (180 / MathF.PI);
        Place = Place.Moved(metres);
    }

    /// <summary>One in each second of the clock.</summary>
    private void TakeFix()
    {
        long now = m_Begin.ToUnixTimeMilliseconds() + (long)(Time.RealElapsed * 1000);
        if (Status != PositioningStatus.Running || now / 1000 == Fix.Time / 1000)
        {
            return;
        }

        if (Fix.Place != Place)
        {
            m_Preferences.SetString(Key, string.Create(CultureInfo.InvariantCulture, $"{Place.Latitude} {Place.Longitude}"));
        }

        Fix = new Fix(now, Place);
    }
}
