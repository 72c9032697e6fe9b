/*
 * Sends the map's one character on its way and checks place, speed and heading after set times.
 * The constructor puts it at zero without a turn; each test then gives Move a target and a
 * duration, and Walk runs the frames in between.
 */
using System.Linq;
using System.Numerics;
using App.Field;
using App.Field.Objects;
using Xunit;

namespace Tests;

/// <summary>The player's character goes from each position to the next in the time between them.</summary>
public sealed class WalkingTests : MapTest
{
    private const float Frame = 1 / 30f;

    private readonly CharacterObjectController m_Character;

    public WalkingTests()
    {
        m_Character = CharacterObjectManager.instance!.activeUniqIdBlockDictionary.Values.Single();
        m_Character.SetPositionAndRotation(Vector3.Zero, Quaternion.Identity);
        Step(2);
    }

    [Fact]
    public void ItSetsOffGentlyArrivesInTimeAndFacesItsWay()
    {
        m_Character.Move(new Vector3(20, 0, 0), 4);
        Walk(0.4f);
        // At a steady 5 units a second it would be at 2 by now, so staying below 1 shows the
        // gentle start.
        Assert.InRange(m_Character.position.X, 0.1f, 1);
        Walk(1.6f);
        Assert.Equal(10, m_Character.position.X, 0.3f);
        // Midway the speed is 1.5 times the mean: 20 / 4 * 1.5 = 7.5 metres a second, times 3.6
        // gives 27 km/h.
        Assert.Equal(20 * 1.5f / 4 * 3.6f, m_Character.speedKPH, 0.5f);
        Walk(2.2f);
        Assert.Equal(new Vector3(20, 0, 0), m_Character.position);
        Assert.True(m_Character is { isMoving: false, speedKPH: 0 });
        Assert.Equal(1, Vector3.Dot(m_Character.Transform.Forward, Vector3.UnitX), 0.01f);
    }

    [Fact]
    public void ANewWayBeginsWhereTheOldOneWasLeft()
    {
        m_Character.Move(new Vector3(20, 0, 0), 4);
        Walk(2);
        Vector3 place = m_Character.position;
        m_Character.Move(new Vector3(0, 0, 5), 1);
        Step();
        Assert.True(Vector3.Distance(place, m_Character.position) < 0.5f);
        Walk(1.1f);
        Assert.Equal(new Vector3(0, 0, 5), m_Character.position);
    }

    [Fact]
    public void NothingOfItIsSeenWhenTheOriginMoves()
    {
        m_Character.Move(new Vector3(20, 0, 0), 4);
        Walk(2);
        Vector3 place = m_Character.position;
        MapLocationObserver.instance!.ResetGameCenter(new Vector2(100, 50));
        // No frame runs in between, so the shift must happen within ResetGameCenter itself.
        Assert.Equal(place - new Vector3(100, 0, 50), m_Character.position);
        Walk(2.2f);
        // The target shifts too: (20, 0, 0) less (100, 0, 50).
        Assert.Equal(0, Vector3.Distance(new Vector3(-80, 0, -50), m_Character.position), 0.01f);
    }

    [Fact]
    public void AJumpTakesNoTimeAndAWayStraightUpNoTurn()
    {
        m_Character.Move(new Vector3(2000, 0, 0), 0);
        Step();
        Assert.Equal(new Vector3(2000, 0, 0), m_Character.position);
        // A way straight up has no direction on the ground, so the heading must stay as it was.
        m_Character.CalculateIdealRotation(m_Character.position + Vector3.UnitY);
        Assert.Equal(Quaternion.Identity, m_Character.idealRotation);
    }

    /// <summary>
    /// The cast drops a part of a frame, so tests that expect an arrival walk a little longer than
    /// the way takes.
    /// </summary>
    private void Walk(float seconds) => Step((int)(seconds / Frame));
}
