/*
 * Loads animator controllers with a mistake in them and checks the fault that is reported, often
 * with a similar name as a suggestion. The XML of a case is wrapped in a controller element,
 * written as content and loaded through the host.
 */
using Engine;
using Xunit;

namespace Tests;

public sealed class AnimatorFaultTests : ContentTest
{
    /// <summary>
    /// A name counts only within its layer: 'B' exists in Face, yet 'A' outside it cannot go on to
    /// it. A state without a clip attribute looks for a clip of its own name, so 'Idl' beside the
    /// clip 'Idle' is reported.
    /// </summary>
    [Theory]
    [InlineData("<state name='A' then='B'/>", "there is no state 'B' in its layer; did you mean 'A'?")]
    [InlineData("<state name='A' while='Speed over 1'/>", "'Speed over 1' is no condition, such as 'Open', '!Open', 'Index = 2' or 'Speed > 0.1'")]
    [InlineData("<state name='A' clip='Wolk'/><clip name='Walk' length='1'/>", "there is no clip 'Wolk'; did you mean 'Walk'?")]
    [InlineData("<clip name='A' length='1'><move node='b' pos='1: 0, 0: 1'/></clip>", "'0: 1' is no key: they are written as 'time: value, time: value', in order of time")]
    [InlineData("<clip name='A' length='1'><set node='b' field='Holder.moot' keys='0: First'/></clip>", "Holder has no 'moot' that can be set; did you mean 'Mood'?")]
    [InlineData("<state name='A'/><state name='A'/>", "there is another <state> 'A'")]
    [InlineData("<state name='A' then='B'/><state name='B' layer='Face'/>", "there is no state 'B' in its layer; did you mean 'A'?")]
    [InlineData("<state name='Idl'/><clip name='Idle' length='1'/>", "there is no clip 'Idl'; did you mean 'Idle'?")]
    [InlineData("<clip name='A' length='1'><move node='b' pos='0: 0, 2: 1'/></clip>", "'2: 1' comes after the clip's end")]
    [InlineData("<clip name='A' length='1'><call at='2' to='Caller.Begin'/></clip>", "a call after the clip's end never comes")]
    [InlineData("<clip name='A' length='1'><call at='0' to='Caller.Beginn'/></clip>", "Caller has no public operation 'Beginn' that returns nothing; did you mean 'Begin'?")]
    public void FaultsSayWhatWasLikelyMeant(string text, string fault)
    {
        Write("Animators/Faulty.xml", $"<AnimatorController>{text}</AnimatorController>");
        // The mistake does not keep the controller from loading.
        Assert.NotNull(Host.Content.Load<AnimatorController>("Animators/Faulty"));
        Assert.EndsWith(fault, Faults);
    }
}
