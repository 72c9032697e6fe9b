using Fwk.Scene;

namespace App.Sequence.PocketRegistration;

/// <summary>The pockets on the player's bag, from which a fight is fought. They are sent when the player leaves.</summary>
public sealed class Main : ScreenMain<View>
{
    private Model m_Model = null!;

    /// <summary>The way out that the player has just taken has told of the pockets.</summary>
    private bool m_IsSent;

    /// <summary>Not before: the pockets are made anew by what the server says of them.</summary>
    public override void ConnectFinish(object? response, bool success) => m_Model.Setup();

    public override void Close()
    {
        if (!m_IsSent)
        {
            m_Model.UpdatePockets();
        }

        base.Close();
    }

    protected override void OnCreate() => m_Model = GetComponent<Model>()!;

    protected override bool IsReady() => m_Model.ready;

    protected override void Setup(View view)
    {
        WaitsFor(m_Model.inventory.requests);
        BackKey.instance?.Push(view.GameObject, _ => Leave());
        view.onClickBack = Leave;
        view.Setup(m_Model);
    }

    /// <summary>The next screen asks how the player is before this one closes, and must hear of these pockets.</summary>
    private void Leave()
    {
        m_Model.PostNewItems();
        m_Model.UpdatePockets();
        BackKey.instance?.Remove(view!.GameObject);
        m_IsSent = true;
        Back();
        m_IsSent = decided;
        view!.blocksRaycastsView = !decided;
    }
}
