/*
 * Feeds GPSManager with made-up positions and sensor readings and checks what its listeners hear.
 * Satellites stands in for the positioning device: a test sets its status and fix, then steps
 * frames so that the manager notices. Most tests begin with StartAt, which brings the service up
 * at a known place and second, so that Fixes holds only what comes later. Held does the same for
 * the motion sensors, working backwards from the view the camera should have.
 */
using System.Numerics;
using Engine;
using Fwk.Core;
using Fwk.Math;
using Fwk.Network;
using Xunit;

namespace Tests;

public sealed class GPSManagerTests : LocationTest
{
    private readonly Satellites m_Satellites = new();

    public GPSManagerTests()
    {
        Host.Devices.Positioning = m_Satellites;
    }

    /// <summary>
    /// Seconds are whole ones, taken from the time before subtracting: 12,300 and 12,999 are both
    /// second 12, so nothing passes, while 19,500 gives 19 - 12 = 7. The same place again isn't
    /// told. Beyond about a kilometre, between 0.0089 and 0.0091 degrees north, the fix is told
    /// with 0 seconds.
    /// </summary>
    [Theory]
    [InlineData(12_999, 0.001, null)]
    [InlineData(13_000, 0.001, 1)]
    [InlineData(19_500, 0.001, 7)]
    [InlineData(13_000, 0, null)]
    [InlineData(13_000, 0.0089, 1)]
    [InlineData(13_000, 0.0091, 0)]
    public void AFixCountsWhenItIsOfALaterSecondAndAnotherPlace(long time, double north, int? seconds)
    {
        StartAt(12_300, 35, 139);
        m_Satellites.Fix = new Fix(time, new GeoPlace(35 + north, 139));
        Step(2);
        Assert.Equal(seconds is { } passed ? [(new Vector2d(35 + north, 139), passed)] : [], Fixes);
        // A fix that doesn't count leaves the time as it was, so the next one is still measured
        // from 12,300.
        Assert.Equal(seconds is null ? 12_300 : time, Manager.time);
    }

    [Fact]
    public void WhileABattleOrAResetGoesOnThePlayerStaysWhereHeIs()
    {
        StartAt(12_300, 35, 139);
        Manager.gpsUpdateEnable = false;
        m_Satellites.Fix = new Fix(14_000, new GeoPlace(35.001, 139));
        Step(2);
        Manager.gpsUpdateEnable = true;
        ConnectionManager.instance!.active = false;
        Step(2);
        Assert.Empty(Fixes);
        ConnectionManager.instance.active = true;
        Step();
        // The fix held back by both switches is told once they are on again, with the time since
        // the last one that counted: 14 - 12 = 2.
        Assert.Equal(2, Assert.Single(Fixes).Seconds);
    }

    [Fact]
    public void OutsideTheMapThePlayerIsAtAFixedPlace()
    {
        StartAt(12_300, 35, 139);
        Manager.SetJapanBoundary(new Vector2d(20, 120), new Vector2d(46, 154));
        for (int i = 1; i < 4; i++)
        {
            // Each fix is elsewhere and a second later, but north of the boundary's 46 degrees.
            // All become the same fixed place, so only the first is told, and with 0 seconds as it
            // is a long jump.
            m_Satellites.Fix = new Fix(12_300 + (i * 1000), new GeoPlace(48.85 + i, 2.35));
            Step();
        }

        Assert.Equal((new Vector2d(35.552172, 139.774492), 0), Assert.Single(Fixes));
    }

    [Fact]
    public void AFailedStartIsToldAndTriedAgainAndListenersStayUntilOneSucceeds()
    {
        m_Satellites.Next = PositioningStatus.Initializing;
        StartService();
        // Thirty steps make a second, so this is 21 seconds, just past the time a device has to
        // start.
        Step(30 * 21);
        Assert.Equal([false], Starts);
        int called = 0;
        // Who comes after a failure hears of it at once (1) and stays for the later success (10),
        // which makes 11. Who comes after the success is called at once as well (100), hence 111.
        GPSManager.AddListenerOfInitialized((_, success) => called += success ? 10 : 1);
        Assert.Equal(1, called);

        (m_Satellites.Next, m_Satellites.Fix) = (PositioningStatus.Running, new Fix(1_000, new GeoPlace(35, 139)));
        m_Satellites.Status = PositioningStatus.Running;
        Step(40);
        Assert.Equal([false, true], Starts);
        Assert.Equal(11, called);
        GPSManager.AddListenerOfInitialized((_, success) => called += success ? 100 : 0);
        Assert.Equal(111, called);
    }

    [Fact]
    public void WhoHasWalkedOnWithoutASignalIsFoundWhereHeStandsThen()
    {
        StartAt(12_300, 35, 139);
        m_Satellites.Status = m_Satellites.Next = PositioningStatus.Initializing;
        Step(10);
        m_Satellites.Fix = new Fix(60_000, new GeoPlace(35.001, 139));
        m_Satellites.Status = PositioningStatus.Running;
        Step(60);
        // It is a short way, but 0 seconds are told: the time without a signal doesn't count as
        // walking.
        Assert.Equal((new Vector2d(35.001, 139), 0), Assert.Single(Fixes));
    }

    /// <summary>
    /// 18.5 seconds are 555 steps and 19.5 are 585. The second is still short of twenty, yet
    /// already too late to be taken for a success.
    /// </summary>
    [Theory]
    [InlineData(18.5f, true)]
    [InlineData(19.5f, false)]
    public void ADeviceHasTwentySecondsToStart(float seconds, bool success)
    {
        m_Satellites.Next = PositioningStatus.Initializing;
        StartService();
        Step((int)(seconds * 30));
        (m_Satellites.Status, m_Satellites.Fix) = (PositioningStatus.Running, new Fix(1_000, new GeoPlace(35, 139)));
        Step(45);
        Assert.Equal([success], Starts);
    }

    [Fact]
    public void ARefusedPermissionStopsTheDeviceWithoutAWord()
    {
        m_Satellites.Next = PositioningStatus.Initializing;
        StartService();
        Step(60);
        Manager.SetPermission(false);
        // Thirty seconds, well past the limit, to show that not even the failure to start is told.
        Step(30 * 30);
        Assert.Empty(Starts);
        Assert.Equal((PositioningStatus.Stopped, true), (m_Satellites.Status, Manager.isPermissionDenied));
    }

    [Theory]
    [InlineData(10, 0)]
    [InlineData(90, 30)]
    [InlineData(215, -20)]
    public void ACameraTurnedLikeThePhoneSeesWhatLiesBehindIt(float heading, float tilt)
    {
        StartAt(12_300, 35, 139);
        Quaternion expected = Rotations.Euler(tilt, heading, 0);
        Quaternion compass = default;
        Quaternion gyro = default;
        GPSManager.AddListenerOfUpdateCompassInformation((_, rotation) => compass = rotation);
        GPSManager.AddListenerOfUpdateGyroInformation((_, rotation) => gyro = rotation);
        Host.Devices.Motion = new Held(expected, heading);
        Step();
        // A rotation and its negative turn alike, so the dot product may be 1 or -1, and only its
        // size counts.
        Assert.Equal(1, System.MathF.Abs(Quaternion.Dot(Rotations.Euler(0, -heading, 0), compass)), 1e-4f);
        Assert.Equal(1, System.MathF.Abs(Quaternion.Dot(expected, gyro)), 1e-4f);
    }

    /// <summary>
    /// The first fix sets the location without being told as a movement. The checks here make sure
    /// of that before a test adds its own.
    /// </summary>
    private void StartAt(long time, double latitude, double longitude)
    {
        m_Satellites.Fix = new Fix(time, new GeoPlace(latitude, longitude));
        StartService();
        Step(3);
        Assert.Equal([true], Starts);
        Assert.Equal(new Vector2d(latitude, longitude), Manager.location);
        Assert.Empty(Fixes);
    }

    private sealed class Satellites : IPositioning
    {
        public PositioningStatus Next { get; set; } = PositioningStatus.Running;

        public PositioningStatus Status { get; set; }

        public Fix Fix { get; set; }

        /// <summary>
        /// A test chooses with Next how a start turns out, and sets Status itself to change a
        /// device that has already been started.
        /// </summary>
        public void Start() => Status = Next;

        public void Stop() => Status = PositioningStatus.Stopped;
    }

    /// <summary>What sensors read on a phone that sees as the rotation says; its gyroscope takes east for north.</summary>
    private sealed class Held(Quaternion view, float heading) : IMotionSensors
    {
        public float Heading => heading;

        /// <summary>
        /// Each row is an axis of the phone with east and north exchanged as (north, -east, up): an
        /// axis that points east, (1, 0, 0), becomes (0, -1, 0).
        /// </summary>
        public Quaternion Attitude => Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            Right.Y, -Right.X, Right.Z, 0, Upper.Y, -Upper.X, Upper.Z, 0, Screen.Y, -Screen.X, Screen.Z, 0, 0, 0, 0, 1));

        public Vector3 Gravity => ToPhone(-Vector3.UnitZ);

        public Vector3 Magnetism => ToPhone(new Vector3(0, 30, -35));

        private Vector3 Right => ToEarth(Vector3.UnitX);

        private Vector3 Upper => ToEarth(Vector3.UnitY);

        /// <summary>
        /// Out of the glass, against the direction of the view. The minus also keeps the three axes
        /// right-handed, which a rotation matrix needs.
        /// </summary>
        private Vector3 Screen => -ToEarth(Vector3.UnitZ);

        /// <summary>
        /// The engine has Y up and Z ahead, the earth here has Y north and Z up, so the last two
        /// are exchanged.
        /// </summary>
        private Vector3 ToEarth(Vector3 direction)
        {
            Vector3 seen = Vector3.Transform(direction, view);
            return new Vector3(seen.X, seen.Z, seen.Y);
        }

        /// <summary>
        /// The axes are at right angles and of length 1, so three dot products undo the turn from
        /// phone to earth.
        /// </summary>
        private Vector3 ToPhone(Vector3 earth) => new(Vector3.Dot(Right, earth), Vector3.Dot(Upper, earth), Vector3.Dot(Screen, earth));
    }
}
