using System;
using System.Text.Json;
using App.Network.Entity.Common;
using App.Network.Entity.Responses;
using Fwk.Core;

namespace App.Network.Service;

/// <summary>Base of the requests for one resource of the game's own servers: hands over what is in the answer's envelope.</summary>
/// <remarks>
/// An operation tells its caller only of the failures that it names. All others open a dialog, by which the player tries again or returns to the title.
/// </remarks>
public abstract class ResourceRequest : ApiRequest
{
    /// <summary>For a POST or PUT without a body.</summary>
    protected static readonly None? NoBody = null;

    protected ResourceRequest(string baseUri, string path, string version = "v1.0")
    {
        this.baseUri = baseUri;
        this.version = version;
        this.path = path;
    }

    /// <summary>How the servers write a member of an enumeration in a query: <c>earliest_can_open</c>.</summary>
    protected static string ToWord(Enum value) => JsonNamingPolicy.SnakeCaseLower.ConvertName(value.ToString());

    /// <summary>Begins an operation on all of the resource, or on a part of it.</summary>
    protected void Begin(string resource = "", string query = "")
    {
        Clear();
        this.resource = resource;
        this.query = query;
    }

    protected Action<Success> Nothing(Action? onSuccess) => Finish<Success>(_ => onSuccess.Call());

    protected Action<Resource<T>> Data<T>(Action<T>? onSuccess)
        where T : class => Finish<Resource<T>>(answer => onSuccess.Call(Need(answer.data)));

    protected Action<List<T>> Values<T>(Action<T[]>? onSuccess) => Finish<List<T>>(answer => onSuccess.Call(Need(answer.data).values));

    /// <param name="onSuccess">Takes the page and the length of the whole list.</param>
    protected Action<Paging<T>> Page<T>(Action<T[], int>? onSuccess) =>
        Finish<Paging<T>>(answer => onSuccess.Call(Need(answer.data).values, answer.data!.totalCount));

    /// <param name="onSuccess">Takes the page, what there is to say of the whole list, and its length.</param>
    protected Action<PagingAndValue<T, U>> Page<T, U>(Action<T[], U?, int>? onSuccess) =>
        Finish<PagingAndValue<T, U>>(answer => onSuccess.Call(Need(answer.data).values, answer.data!.value, answer.data.totalCount));

    /// <summary>Tells the caller of the failures that it deals with itself.</summary>
    protected Action<ErrorInfo> Claim(Action? onFailure, Predicate<ErrorInfo> isClaimed) => error =>
    {
        if (isClaimed(error))
        {
            onFailure.Call();
            Done();
        }
    };

    /// <param name="onFailure">Takes the server's code.</param>
    /// <param name="codes">Those that the caller deals with, whatever the status.</param>
    /// <inheritdoc cref="Claim(Action?, Predicate{ErrorInfo})"/>
    protected Action<ErrorInfo> Claim(Action<string>? onFailure, params string[] codes) => error =>
    {
        if (error.code is { } code && Array.IndexOf(codes, code) >= 0)
        {
            onFailure.Call(code);
            Done();
        }
    };

    /// <param name="onFailure">Takes the reason.</param>
    /// <param name="getReason">Gives nothing for a failure that isn't the caller's.</param>
    /// <inheritdoc cref="Claim(Action?, Predicate{ErrorInfo})"/>
    protected Action<ErrorInfo> Claim<T>(Action<T>? onFailure, Func<ErrorInfo, T?> getReason)
        where T : struct => error =>
    {
        if (getReason(error) is { } reason)
        {
            onFailure.Call(reason);
            Done();
        }
    };

    private static T Need<T>(T? data)
        where T : class => data ?? throw new JsonException("The answer has no data.");

    private Action<TAnswer> Finish<TAnswer>(Action<TAnswer> handOver) => answer =>
    {
        handOver(answer);
        Done();
    };
}
