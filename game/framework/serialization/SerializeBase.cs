namespace Fwk.Serialization;

/// <summary>Turns records into text or bytes and back.</summary>
public interface SerializeBase<T, TData>
{
    TData Serialize(T obj);

    T? Deserialize(TData data);
}
