/*
 * Gives Arguments.Read command lines and checks only whether it returns something or null, which
 * is its answer to words it refuses.
 */
using Desktop;
using Xunit;

namespace Tests;

public sealed class ArgumentsTests
{
    /// <summary>
    /// A server needs a whole http or https address. An option without its value, an empty track
    /// and a negative frame count are refused too.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(true, "--language", "English", "--frames", "90")]
    [InlineData(true, "--server", "http://127.0.0.1:5000")]
    [InlineData(true, "--server", "https://game.example/まち")]
    [InlineData(false, "--server", "http:x")]
    [InlineData(false, "--server", "httpsx://game.example")]
    [InlineData(false, "--server", "http://[bad")]
    [InlineData(false, "--server", "127.0.0.1:5000")]
    [InlineData(false, "--track", "")]
    [InlineData(false, "--frames", "-1")]
    [InlineData(false, "--frames")]
    [InlineData(false, "--help")]
    public void OnlyWhatMakesSenseIsTaken(bool makesSense, params string[] words) => Assert.Equal(makesSense, Arguments.Read(words) is not null);
}
