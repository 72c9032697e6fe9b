namespace App.Field;

/// <summary>Keeps what isn't used for the next time.</summary>
public interface IPool
{
    void DestroyUnused();
}
