/*
 * Gives TgaFile.Read small whole files written as hex and compares every byte of the texture, four
 * to a pixel, or expects the file to be refused.
 */
using System;
using System.IO;
using App.Sequence.Viewer.Viewer2D;
using Engine;
using Xunit;

namespace Tests;

public sealed class TgaFileTests
{
    /// <summary>The pictures of four are red and green beside each other, with blue and white below them. Pixels are told from the lower left.</summary>
    [Theory]
    [InlineData("000002000000000000000000020002002008 FF0000FF FFFFFFFF 0000FFFF 00FF0080", "0000FFFF FFFFFFFF FF0000FF 00800080")]
    [InlineData("000002000000000000000000020002001820 0000FF 00FF00 FF0000 FFFFFF", "0000FFFF FFFFFFFF FF0000FF 00FF00FF")]
    [InlineData("000002000000000000000000020002001030 E003 007C FF7F 1F00", "0000FFFF FFFFFFFF FF0000FF 00FF00FF")]
    [InlineData("020101010004001800000000020002000820 7878 0000FF 00FF00 FF0000 FFFFFF 01 02 03 04", "0000FFFF FFFFFFFF FF0000FF 00FF00FF")]
    [InlineData("00000A000000000000000000020002001820 00 0000FF 82 00FF00", "00FF00FF 00FF00FF FF0000FF 00FF00FF")]
    [InlineData("000003000000000000000000020001000800 00 80", "000000FF 808080FF")]
    [InlineData("000003000000000000000000020001001008 FF80 80FF", "80808080 808080FF")]
    public void EveryKindIsRead(string file, string pixels)
    {
        // The spaces only part the bytes for the reader and have to go, since FromHexString does
        // not accept them.
        Texture texture = TgaFile.Read(Convert.FromHexString(file.Replace(" ", "")));
        Assert.Equal(pixels.Replace(" ", ""), Convert.ToHexString(texture.Pixels));
    }

    /// <summary>
    /// Throws wants exactly InvalidDataException. Input that is empty, cut short or of impossible
    /// size must therefore be noticed by the reader itself, and not end in an index or memory
    /// error.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("89504E470D0A1A0A0000000D49484452000000010000")]
    [InlineData("000002000000000000000000FFFFFFFF1820")]
    [InlineData("000002000000000000000000020002001820 0000FF")]
    public void WhatIsNoneIsRefused(string file) => Assert.Throws<InvalidDataException>(() => TgaFile.Read(Convert.FromHexString(file.Replace(" ", ""))));
}
