/*
 * Pins down the order in which a StateMachine runs enter, update and exit actions, each of which
 * writes a line to m_Calls.
 */
using System.Collections.Generic;
using Fwk.Core;
using Xunit;

namespace Tests;

public sealed class StateMachineTests
{
    private readonly List<string> m_Calls = [];
    private readonly StateMachine<string> m_Machine = new();

    [Fact]
    public void RunsTheActionsInTheOrderOfTheCallsAlsoFromWithinAnAction()
    {
        Add("Wait");
        Add("Work");
        // Entering Hop moves on to Work at once, so Hop.Exit has to come before Work.Enter.
        m_Machine.Add("Hop", enterAct: () => m_Machine.SetState("Work"), exitAct: () => m_Calls.Add("Hop.Exit"));

        // No state is set yet, so this must write nothing.
        m_Machine.Update();
        m_Machine.SetState("Wait");
        // Setting the current state again leaves it and enters it anew.
        m_Machine.SetState("Wait");
        m_Machine.Update();
        m_Machine.SetState("Hop");

        Assert.Equal(["Wait.Enter", "Wait.Exit", "Wait.Enter", "Wait.Update", "Wait.Exit", "Hop.Exit", "Work.Enter"], m_Calls);
        Assert.Equal("Work", m_Machine.currentState);
    }

    [Fact]
    public void ClearForgetsTheStatesWithoutLeavingTheCurrentOne()
    {
        Add("Work");
        m_Machine.SetState("Work");

        m_Machine.Clear();
        // The key is still current but its actions are gone, so nothing is written.
        m_Machine.Update();

        Assert.Equal(["Work.Enter"], m_Calls);
        Assert.Equal("Work", m_Machine.currentState);
    }

    private void Add(string key) =>
        m_Machine.Add(key, () => m_Calls.Add($"{key}.Enter"), () => m_Calls.Add($"{key}.Update"), () => m_Calls.Add($"{key}.Exit"));
}
