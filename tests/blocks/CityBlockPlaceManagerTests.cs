/*
 * Plays short scripts of steps against one place manager and compares what its two events report.
 * The constructor hooks both events to the same list, so the order of reports across them is
 * checked as well. Each word of a script becomes one call, and the list joined with semicolons
 * must equal the expected text.
 */
using System.Collections.Generic;
using App.Field;
using Engine;
using Xunit;

namespace Tests;

/// <summary>The map tells of places, states of blocks claim them: either may come first, and come again.</summary>
public sealed class CityBlockPlaceManagerTests : EngineTest
{
    private readonly List<string> m_Heard = [];
    private readonly CityBlockPlaceManager m_Places;

    public CityBlockPlaceManagerTests()
    {
        Event<string, PlaceWork, bool> activation = new();
        activation.AddListener((block, place, withEffect) => m_Heard.Add($"{place.name} on {block}{(withEffect ? ", new" : "")}"));
        Event<string> deactivation = new();
        deactivation.AddListener(place => m_Heard.Add($"without {place}"));
        m_Places = new GameObject("Places").AddAuthored<CityBlockPlaceManager>(("m_OnActivation", activation), ("m_OnDeactivation", deactivation));
    }

    /// <summary>
    /// Only "open" claims with the effect flag set, and the flag gets through only if the place was
    /// told before: "tell open" ends in ", new", "open tell" does not. A rival who claims second
    /// changes nothing, whether he stays or leaves.
    /// </summary>
    [Theory]
    [InlineData("tell claim", "Shop on block")]
    [InlineData("claim tell", "Shop on block")]
    [InlineData("tell open", "Shop on block, new")]
    [InlineData("open tell", "Shop on block")]
    [InlineData("tell claim claim", "Shop on block; Shop on block")]
    [InlineData("tell claim leave claim", "Shop on block; without p; Shop on block")]
    [InlineData("claim leave tell", "")]
    [InlineData("tell claim drop drop claim tell", "Shop on block; without p; Shop on block")]
    [InlineData("claim rival tell", "Shop on block")]
    [InlineData("claim rival rival-leaves tell", "Shop on block")]
    public void TheyMeet(string steps, string expected)
    {
        foreach (string step in steps.Split(' '))
        {
            switch (step)
            {
                case "tell": m_Places.AddPlace("p", "Shop", 1, default); break;
                case "claim": m_Places.AddCityBlock("block", "p", false); break;
                case "open": m_Places.AddCityBlock("block", "p", true); break;
                case "rival": m_Places.AddCityBlock("rival", "p", false); break;
                case "drop": m_Places.RemovePlace("p"); break;
                case "leave": m_Places.RemoveCityBlock("block"); break;
                // Takes "rival-leaves" and any word without a case, so a new step needs its own
                // case above.
                default: m_Places.RemoveCityBlock("rival"); break;
            }
        }

        Assert.Equal(expected, string.Join("; ", m_Heard));
        // Each script tells the place once at least, so its work is known even where nobody holds
        // it, as after "claim leave tell".
        Assert.Equal("Shop", m_Places.GetPlaceWork("p")?.name);
    }
}
