/*
 * Joins the model, view and controller of the screen. Bootstrap starts the model's first loading,
 * IsReady waits until its counts have come, and Setup gives the model to the view before the
 * controller gets both.
 */
using System;
using System.Collections.Generic;
using System.Globalization;

namespace App.Sequence.PurchaseShop;

/// <summary>The wonder market: sets of items and more room for walk stones, and walk stones themselves.</summary>
public sealed class Main : ScreenMain<View>
{
    private Model m_Model = null!;
    private Controller m_Controller = null!;

    /// <summary>
    /// Without parameters or an objective, Convert.ToInt32 gets null and returns 0, which is
    /// Objective.None.
    /// </summary>
    public override void Bootstrap(Dictionary<string, object?>? parameters, bool forward) =>
        m_Model.Setup((Objective)Convert.ToInt32(parameters?.GetValueOrDefault("objective"), CultureInfo.InvariantCulture));

    /// <summary>
    /// Must have run before Bootstrap, which already uses m_Model.
    /// </summary>
    protected override void OnCreate() => (m_Model, m_Controller) = (GetComponent<Model>()!, GetComponent<Controller>()!);

    protected override bool IsReady() => m_Model.ready;

    protected override void Setup(View view)
    {
        WaitsFor(m_Model.connectNotifier);
        view.Setup(m_Model);
        m_Controller.onBack = Back;
        m_Controller.Setup(m_Model, view);
    }
}
