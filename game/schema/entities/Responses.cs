using System.Text.Json.Serialization;
using App.Network.Entity.Common;

namespace App.Network.Entity.Responses;

/// <summary>What all answers of the game's servers begin with.</summary>
public class ApiResponse
{
    public Common.Meta? meta;
}

/// <summary>Answer with one record.</summary>
public class Resource<T> : ApiResponse
    where T : class
{
    public T? data;
    public Events[] ev = [];
}

/// <summary>Answer with one record that stays all zero when there is none, or null in its place.</summary>
public class ResourceDataOptional<T> : ApiResponse
    where T : struct
{
    [JsonIgnore]
    public T data;
    public Events[] ev = [];

    [JsonInclude]
    [JsonPropertyName("data")]
    internal T? dataOrNull
    {
        get => data;
        set => data = value ?? default;
    }
}

/// <summary>Answer with a whole list.</summary>
public class List<T> : ApiResponse
{
    public Data? data;
    public Events[] ev = [];

    /// <summary>The list.</summary>
    public class Data
    {
        public T[] values = [];
    }
}

/// <summary>Answer with one page of a list.</summary>
public class Paging<T> : ApiResponse
{
    public Data? data;

    /// <summary>The page, and how long the whole list is.</summary>
    public class Data
    {
        public T[] values = [];
        public int totalCount;
    }
}

/// <summary>Answer with one page of a list, and a record about the whole.</summary>
public class PagingAndValue<T, U> : ApiResponse
{
    public Data? data;

    /// <summary>The page, how long the whole list is, and what is to say of it.</summary>
    public class Data
    {
        public T[] values = [];
        public int totalCount;
        public U? value;
    }
}

/// <summary>Answer to a request that asks for nothing.</summary>
public class Success : ApiResponse
{
    public Events[] ev = [];
}

/// <summary>Answer that tells of an error.</summary>
public class ErrorResponse
{
    public ErrorMeta? meta;
    public ErrorData? data;
}

/// <summary>What all answers of the account service begin with.</summary>
public class ZanuResponse
{
    public ZanuMeta? meta;
}

/// <summary>Answer of the account service with one record.</summary>
public class ZanuResource<T> : ZanuResponse
{
    public T? data;
}

/// <summary>Answer of the account service that tells of an error.</summary>
public class ZanuErrorResponse
{
    public ZanuErrorMeta? meta;
}
