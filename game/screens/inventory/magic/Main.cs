/*
 * Runs the magic screen: Bootstrap fills the model, Setup hands it to the view, and Close reports
 * that the new magic was seen. The screen counts as finalized only when that report and the fetch
 * after it are done.
 */
using System.Collections.Generic;

namespace App.Sequence.MagicCustomization;

/// <summary>The player's magic, learned and still to learn.</summary>
public sealed class Main : ScreenMain<View>
{
    private Model m_Model = null!;
    private bool m_Finialized;

    public override void Bootstrap(Dictionary<string, object?>? parameters, bool forward) => m_Model.Setup();

    public override bool IsFinalized() => base.IsFinalized() && m_Finialized;

    public override void Close()
    {
        base.Close();
        Model.UpdateMagics(() => m_Finialized = true);
    }

    protected override void OnCreate() => m_Model = GetComponent<Model>()!;

    protected override void Setup(View view)
    {
        view.onClickBack = Back;
        view.Setup(m_Model);
    }
}
