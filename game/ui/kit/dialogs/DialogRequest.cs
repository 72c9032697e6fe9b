using Fwk.Graphics;

namespace App.UI;

/// <summary>Remembers that a dialog was asked for of which there is only one. It goes with the interface that the dialog was to stand in.</summary>
internal sealed class DialogRequest
{
    private UIRoot? m_Root;

    public bool isPending
    {
        get => m_Root is not null && m_Root == UIRoot.instance;
        set => m_Root = value ? UIRoot.instance : null;
    }
}
