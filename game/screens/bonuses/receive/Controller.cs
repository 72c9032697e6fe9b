/*
 * Keeps the model it is given and, on AddLog, writes the gold and vmp received to the acquisition
 * log, leaving out amounts of zero.
 */
using App.UI;
using Engine;

namespace App.Sequence.ReceiveBlockBonus;

/// <summary>Tells what the bonus has brought, once the map is back.</summary>
public sealed class Controller : Component
{
    private Model? m_Model;

    public void Setup(Model model)
    {
        m_Model = model;
        Enabled = true;
    }

    public void AddLog()
    {
        // Without Setup there is no model, and then nothing is logged.
        if (m_Model is null || AcquisitionLogManager.instance is not { } log)
        {
            return;
        }

        if (m_Model.rewardGold > 0)
        {
            log.AddGold(m_Model.rewardGold);
        }

        if (m_Model.rewardVmp > 0)
        {
            log.AddVmp(m_Model.rewardVmp);
        }
    }

    protected override void OnCreate() => Enabled = false;
}
