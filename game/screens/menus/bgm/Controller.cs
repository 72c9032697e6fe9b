using App.Work;
using Engine;
using Fwk.Core;

namespace App.Sequence.BGMSelection;

/// <summary>Plays what the player chooses. Behind the list the character stands as on the screen before.</summary>
public sealed class Controller : Component
{
    [Authored] private PlayerStage m_StagePrefab = null!;
    private Model m_Model = null!;
    private View m_View = null!;
    private PlayerStage? m_Stage;

    public void Setup(Model model, View view)
    {
        (m_Model, m_View) = (model, view);
        view.onClickSet = OnClickBGMSet;
        m_Stage = PlayerStage.Create(m_StagePrefab);
    }

    public void OnClickBGMSet(BGMWork work)
    {
        m_Model.ChangeBGM(work, m_View.use);
        m_Model.PlayBGM(work.soundId);
    }

    protected override void OnDestroy() => Utilities.SafeDestroy(ref m_Stage);
}
