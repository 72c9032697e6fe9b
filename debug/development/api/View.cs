/*
 * Fills the list with one row for each test and gives them one shared callback, which receives the
 * clicked row's test.
 */
using System;
using System.Collections.Generic;
using Engine;
using Fwk.Graphics.UI;

namespace App.Sequence.Development.ApiTest;

/// <summary>A button for each test.</summary>
public sealed class View : ScreenView
{
    [Authored] private WrapContent m_WrapContent = null!;

    public void Setup(IReadOnlyList<Test> tests, Action<Test> onClick) =>
        m_WrapContent.Show<Row>(tests.Count, (row, index) => row.Setup(tests[index], onClick));
}
