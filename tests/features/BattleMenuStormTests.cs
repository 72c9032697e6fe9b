/*
 * Plays sixty seeded rounds of random touches on one pocket. Each round calls Play 4 to 59 times
 * with up to five frames after each, lifts both fingers, and then checks that nothing is dragged,
 * that the menu closes and that an item can be picked up again. m_Fingers mirrors which fingers
 * are down, so that presses, moves and releases reach the input in a possible order.
 */
using System;
using System.Numerics;
using App.UI;
using App.Work;
using Engine;
using Fwk.Graphics;
using Xunit;

namespace Tests;

/// <summary>Plays two hands in the pocket of a fight, which closes and is switched off meanwhile, and loses the fingers.</summary>
public sealed class BattleMenuStormTests : BattleMenuTest
{
    /// <summary>
    /// Doubled names are drawn twice as often: the item's slot and the drop area a third of the
    /// time each, the others a sixth.
    /// </summary>
    private static readonly string[] s_Places = ["Button", "Slot 1", "Slot 1", "Slot 2", "Drop Area", "Drop Area"];

    /// <summary>
    /// The last place of each finger, or null while it is up.
    /// </summary>
    private readonly Vector2?[] m_Fingers = new Vector2?[2];
    private readonly Pocket m_Pocket;
    private Random m_Random = new(0);

    public BattleMenuStormTests()
    {
        m_Pocket = Make<Pocket>("Pocket");
        // Only the first slot is filled, so that is where the final check picks up an item.
        m_Pocket.Setup([ItemFactory.CreateItemWork(310000001, 4, 0, 3, false), null, null, null, null]);
        // Reads the field at each call, so the answer follows the seed of the current round.
        m_Pocket.onUseItem = _ => m_Random.Next(2) == 0;
    }

    [Fact]
    public void WhenAllFingersAreLiftedNothingHangsInTheAirAndTheMenuCloses()
    {
        // What one round leaves behind is there in the next.
        for (int seed = 200; seed < 260; seed++)
        {
            m_Random = new Random(seed);
            for (int i = m_Random.Next(4, 60); i > 0; i--)
            {
                Play();
                for (int frames = m_Random.Next(0, 6); frames > 0; frames--)
                {
                    Step();
                }
            }

            Lift(0);
            Lift(1);
            // Play may have left it switched off, which would spoil the checks below.
            m_Pocket.interactable = true;
            Step(60);
            Assert.False(IsDragging(), $"Round {seed}: an item hangs in the air.");

            m_Pocket.Close(true);
            Step(60);
            Assert.True(GameObject.Find("Information") is null, $"Round {seed}: the menu is still open.");
            Host.Tap("Button");
            Step(30);
            Host.Press("Slot 1");
            Assert.True(IsDragging(), $"Round {seed}: no item can be picked up.");
            // Leaves no finger down and the menu closed, for the next round.
            Host.Release();
            m_Pocket.Close(true);
            Step(60);
        }

        Assert.Empty(Errors);
    }

    private static bool IsDragging() => UIRoot.instance!.FindRoot(UIRoot.Foreground)!.GetComponentsInChildren<DraggableObject>().Count > 0;

    private void Play()
    {
        // Closing, switching and cancelling come once in thirty each; the other 27 are touches.
        switch (m_Random.Next(30))
        {
            case 0:
                m_Pocket.Close(m_Random.Next(2) == 0);
                break;
            case 1:
                m_Pocket.interactable = m_Random.Next(2) == 0;
                break;
            case 2:
                Host.Input.CancelAll();
                // The input has dropped its fingers, so the next touch must be a press and not a
                // move.
                Array.Clear(m_Fingers);
                break;
            default:
                Touch(m_Random.Next(4) == 0 ? 1 : 0, s_Places[m_Random.Next(s_Places.Length)]);
                break;
        }
    }

    /// <summary>Puts a finger down, moves it or lifts it; nothing when what it wants to touch is hidden.</summary>
    private void Touch(int finger, string name)
    {
        // A finger that is down is lifted one time in three; otherwise it moves on to the target.
        if (m_Fingers[finger] is not null && m_Random.Next(3) == 0)
        {
            Lift(finger);
        }
        else if (Scene.GetComponentsInChildren<Transform>().Find(child => child.Name == name) is { } target)
        {
            Vector2 place = Touching.GetPlace(target.GameObject);
            if (m_Fingers[finger] is null)
            {
                Host.Input.Press(finger, place);
            }
            else
            {
                Host.Input.Move(finger, place);
            }

            m_Fingers[finger] = place;
        }
    }

    /// <summary>
    /// Releases at the last known place, and does nothing for a finger that is up, so both can be
    /// lifted without asking.
    /// </summary>
    private void Lift(int finger)
    {
        if (m_Fingers[finger] is { } place)
        {
            Host.Input.Release(finger, place);
            m_Fingers[finger] = null;
        }
    }
}
