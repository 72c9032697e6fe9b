using System;
using System.IO;
using Xunit;

namespace Tests;

public sealed class SystemBrowserTests : EngineTest
{
    private const string Page = "https://example.com/";

    /// <param name="opener">What the desktop opens pages with; nothing where it has no such program.</param>
    /// <param name="url">What it shall open.</param>
    /// <param name="isOpened">Whether the player sees a page.</param>
    [Theory]
    [InlineData("true", Page, true)]
    [InlineData("exit 3", Page, false)]
    [InlineData(null, Page, false)]
    [InlineData("true", "file:///etc/hostname", false)]
    public void WhatNoBrowserShowsIsNotOpened(string? opener, string url, bool isOpened)
    {
        if (OperatingSystem.IsWindows())
        {
            // No script stands in for what opens pages there.
            return;
        }

        string folder = Directory.CreateDirectory(Path.Combine(DataFolder, "programs")).FullName;
        if (opener is not null)
        {
            string program = Path.Combine(folder, "xdg-open");
            File.WriteAllText(program, $"#!/bin/sh\n{opener}\n");
            File.SetUnixFileMode(program, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        }

        bool isFailed = false;
        string? programs = Environment.GetEnvironmentVariable("PATH");
        Environment.SetEnvironmentVariable("PATH", folder);
        try
        {
            Host.Devices.Browser.Open(url, () => isFailed = true);
        }
        finally
        {
            Environment.SetEnvironmentVariable("PATH", programs);
        }

        Step(2);
        Assert.Equal(isOpened, !isFailed);
    }
}
