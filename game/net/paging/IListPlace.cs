namespace App.General;

/// <summary>A place in a long list, empty until its page has come.</summary>
public interface IListPlace<TWork>
    where TWork : class
{
    TWork? work { get; }

    void Setup(TWork work);
}
