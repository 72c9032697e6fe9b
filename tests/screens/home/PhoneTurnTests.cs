/*
 * Turns the map with a key, visits another screen, comes back and turns a little more. The view
 * has to go on from the direction it had before the visit, so a jump to any other direction fails.
 */
using App.Field.Objects;
using App.Work;
using Engine;
using Fwk.Scene;
using Xunit;

namespace Tests;

/// <summary>The map turns as the phone does, from where it stood before, whatever the player has looked at meanwhile.</summary>
public sealed class PhoneTurnTests : MapTest
{
    /// <summary>
    /// Degrees around the vertical axis, taken from the view of the player's character.
    /// </summary>
    private static float Direction => Rotations.ToEuler(CharacterObjectManager.instance!.Get(GameWork.instance!.playerWork!.uniqId)!.GetViewTransform()!.Rotation).Y;

    [Fact]
    public void ASmallTurnTurnsLittle()
    {
        Turn(30);
        Step(100);
        float before = Direction;
        SequenceManager.instance!.RequestChange("SelectBlockBonus", true);
        StepUntil(() => GameObject.Find("GoldButton") is not null);
        Step(20);
        SequenceManager.instance.Back();
        StepUntil(() => SequenceManager.instance.sequenceName == "Home" && GameObject.Find("Compass") is not null);
        Step(20);
        Turn(2);
        for (int i = 0; i < 30; i++)
        {
            Step();
            // Checked in each frame, so even a short jump is caught: from 40 degrees, 39 to 50 are
            // allowed.
            Assert.InRange(Direction, before - 1, before + 10);
        }

        Assert.Empty(Errors);
    }

    private void Turn(int frames)
    {
        Host.Input.KeyDown(Key.E);
        Step(frames);
        Host.Input.KeyUp(Key.E);
    }
}
