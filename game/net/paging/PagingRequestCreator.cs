/*
 * Infers a request's three type arguments from its source, which a constructor call can't do.
 */
using App.General.PagingRequstInterface;

namespace App.General;

public static class PagingRequestCreator
{
    public static PagingRequest<TResponse, TSort, TFilter> Create<TResponse, TSort, TFilter>(IPaging<TResponse, TSort, TFilter> paging) => new(paging);
}
