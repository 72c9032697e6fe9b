/*
 * Checks that texts and bytes survive encryption, that the stored format doesn't change, and that
 * unreadable input gives an empty text while unfit keys throw.
 */
using System;
using System.Linq;
using System.Text;
using Fwk.Core;
using Xunit;

namespace Tests;

public sealed class CryptoTests
{
    private readonly Crypto m_Crypto = new("0123456789abcdef", "fedcba9876543210");

    /// <summary>
    /// Lengths are in Base64: 16 bytes give 24 characters, 17 need a second block and give 44. The
    /// Japanese text has 5 characters of 3 bytes each, so 15 bytes fit into one block.
    /// </summary>
    [Theory]
    [InlineData("", 0)]
    [InlineData("a", 24)]
    [InlineData("exactly 16 bytes", 24)]
    [InlineData("seventeen bytes..", 44)]
    [InlineData("まちめくり", 24)]
    public void ATextComesBackAndTakesNoMoreBlocksThanItNeeds(string text, int length)
    {
        string encrypted = m_Crypto.EncryptText(text);
        Assert.Equal(length, encrypted.Length);
        Assert.Equal(text, m_Crypto.DecryptText(encrypted));
        // Zeros at the end of a text are taken for padding and don't come back.
        Assert.Equal(text, m_Crypto.DecryptText(m_Crypto.EncryptText(text + "\0\0")));
    }

    /// <summary>What this device has stored must be readable by every later version of the game.</summary>
    [Fact]
    public void TheFormatStays() => Assert.Equal("5G3703D8LqvNIcJhtWHfYQ==", m_Crypto.EncryptText("session"));

    [Fact]
    public void WhatIsBrokenIsNothing()
    {
        // No Base64, three bytes that fill no block, and a text under another key.
        Assert.Equal(["", "", ""], new[] { "no Base64!", "AAAA", new Crypto("0123456789abcdeX", "fedcba9876543210").EncryptText("いろは") }.Select(m_Crypto.DecryptText));
        // Half a surrogate pair can't be encoded.
        Assert.Equal("", m_Crypto.EncryptText("\ud800"));
        Assert.Throws<ArgumentException>(() => new Crypto("short", "fedcba9876543210"));
        Assert.Throws<ArgumentException>(() => new Crypto("0123456789abcdef", "0123456789abcdef01234567"));
    }

    [Fact]
    public void BytesComeBackToo()
    {
        byte[] encrypted = m_Crypto.EncryptBinary([10, 255, 0, 7], 3);
        // Bytes travel as hex text, and only the first 3 of the 4 are taken. Thus the last zero
        // byte survives as "00" and isn't cut off as padding.
        Assert.Equal(m_Crypto.EncryptText("0AFF00"), Encoding.UTF8.GetString(encrypted));
        Assert.Equal([10, 255, 0], m_Crypto.DecryptBinary(encrypted, encrypted.Length));
    }
}
