using Engine;
using Xunit;

namespace Tests;

public sealed class AnimatorFaultTests : ContentTest
{
    [Theory]
    [InlineData("<state name='A' then='B'/>", "there is no state 'B'; did you mean 'A'?")]
    [InlineData("<state name='A' while='Speed over 1'/>", "'Speed over 1' is no condition, such as 'Open', '!Open', 'Index = 2' or 'Speed > 0.1'")]
    [InlineData("<state name='A' clip='Wolk'/><clip name='Walk' length='1'/>", "there is no clip 'Wolk'; did you mean 'Walk'?")]
    [InlineData("<clip name='A' length='1'><move node='b' pos='1: 0, 0: 1'/></clip>", "'0: 1' is no key: they are written as 'time: value, time: value', in order of time")]
    [InlineData("<clip name='A' length='1'><set node='b' field='Holder.moot' keys='0: First'/></clip>", "Holder has no 'moot' that can be set; did you mean 'Mood'?")]
    [InlineData("<clip name='A' length='1'><call at='0' to='Caller.Beginn'/></clip>", "Caller has no public operation 'Beginn' that returns nothing; did you mean 'Begin'?")]
    public void FaultsSayWhatWasLikelyMeant(string text, string fault)
    {
        Write("Animators/Faulty.xml", $"<AnimatorController>{text}</AnimatorController>");
        Assert.NotNull(Host.Content.Load<AnimatorController>("Animators/Faulty"));
        Assert.EndsWith(fault, Faults);
    }
}
