using System;
using App.Network.Entity.Common;
using App.Network.Entity.Responses;
using Fwk.Core;

namespace App.Network.Service.My;

/// <summary>Base of the requests for what the game API keeps of the player.</summary>
public abstract class MyRequest(string path) : ResourceRequest(NetworkConfig.GetEapiEndpoint(), path)
{
    private const int WalkLimit = 30;

    /// <summary>Gets all pages of a list, one after the other.</summary>
    /// <param name="query">The same for each of them.</param>
    /// <param name="onSuccess">Takes each page, and whether it is the last.</param>
    protected void GetPages<T>(string query, Action<T[], bool>? onSuccess) =>
        GetPages<T, None>(query, (page, _, isLast) => onSuccess.Call(page, isLast));

    /// <param name="onSuccess">Takes each page, what there is to say of the whole, and whether it is the last.</param>
    /// <inheritdoc cref="GetPages{T}"/>
    protected void GetPages<T, U>(string query, Action<T[], U?, bool>? onSuccess)
        where U : class => GetPages(query, count, onSuccess);

    private void GetPages<T, U>(string query, int offset, Action<T[], U?, bool>? onSuccess)
        where U : class
    {
        Begin(query: query);
        GetJson<PagingAndValue<T, U>>(TakePage, null, limit: WalkLimit, offset: offset);

        void TakePage(PagingAndValue<T, U> answer)
        {
            // Not by the running count: that also goes on after a useless answer, whose page is then asked for again.
            int next = offset + WalkLimit;
            bool isLast = next >= answer.data!.totalCount;
            onSuccess.Call(answer.data.values, answer.data.value, isLast);
            if (isLast)
            {
                Done();
            }
            else
            {
                GetPages(query, next, onSuccess);
            }
        }
    }
}
