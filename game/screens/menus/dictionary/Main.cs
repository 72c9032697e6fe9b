using System.Collections.Generic;

namespace App.Sequence.MonsterDictionary;

/// <summary>All monsters that the player has met, and a closer look at those that have joined him.</summary>
public sealed class Main : ScreenMain<View>
{
    private Model m_Model = null!;

    public override void Bootstrap(Dictionary<string, object?>? parameters, bool forward) => m_Model.Setup();

    protected override void OnCreate() => m_Model = GetComponent<Model>()!;

    protected override bool IsReady() => m_Model.ready;

    protected override void Setup(View view)
    {
        view.Setup(m_Model);
        view.onClickBack = Back;
    }
}
