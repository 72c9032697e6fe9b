namespace App.Work;

/// <summary>The pair of actors that a list of efficacies runs against: their user and its opponent.</summary>
public sealed class EfficacyTarget
{
    private IEfficacyActor? m_Myself;
    private IEfficacyActor? m_Other;

    public IEfficacyActor? GetMyself() => m_Myself;

    public IEfficacyActor? GetOther() => m_Other;

    public void SetMyself(IEfficacyActor? actor) => m_Myself = actor;

    public void SetOther(IEfficacyActor? actor) => m_Other = actor;
}
