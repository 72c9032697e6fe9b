/*
 * Ties the music screen together: OnCreate fetches the Model and the Controller, so it must have
 * run before Bootstrap loads the choices and Setup links both to the View.
 */
using System.Collections.Generic;

namespace App.Sequence.BGMSelection;

/// <summary>Lets the player choose the music of the town, of fights and of bosses.</summary>
public sealed class Main : ScreenMain<View>
{
    private Model m_Model = null!;
    private Controller m_Controller = null!;

    public override void Bootstrap(Dictionary<string, object?>? parameters, bool forward) => m_Model.Setup();

    protected override void OnCreate()
    {
        m_Model = GetComponent<Model>()!;
        m_Controller = GetComponent<Controller>()!;
    }

    protected override void Setup(View view)
    {
        view.Setup(m_Model);
        view.onClickBack = Back;
        m_Controller.Setup(m_Model, view);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // Until now the choices live only in the Model; unchanged ones aren't written.
        if (m_Model.IsDirty())
        {
            m_Model.Save();
        }
    }
}
