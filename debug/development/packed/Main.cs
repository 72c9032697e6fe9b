using App.PackedFile;

namespace App.Sequence.Development.PackedFileTest;

/// <summary>Tries the sound archives outside the start of the game. The screen stays until nothing is half done.</summary>
public sealed class Main : ToolMain<View>
{
    private Model m_Model = null!;

    public override void Open()
    {
        FileSystemManager.instance?.Initialize();
        base.Open();
    }

    public override bool IsFinalized() => base.IsFinalized() && !m_Model.isBusy;

    protected override void OnCreate() => m_Model = GetComponent<Model>()!;

    protected override void Setup(View view)
    {
        view.Setup(m_Model);
        view.onClickBack = Leave;
    }

    protected override void OnDestroy()
    {
        FileSystemManager.instance?.Release();
        base.OnDestroy();
    }
}
