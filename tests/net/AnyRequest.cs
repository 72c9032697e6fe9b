using App.Network;
using App.Network.Entity.Responses;
using App.Network.Entity.User;
using App.Network.Service;

namespace Tests;

/// <summary>A request of no particular kind, that tells all it hears.</summary>
internal sealed class AnyRequest : ApiRequest
{
    public AnyRequest()
    {
        baseUri = NetworkConfig.GetEapiEndpoint();
        version = "v1.0";
        path = "/my/any";
        Clear();
    }

    /// <summary>The ids of users that came, and the codes of failures.</summary>
    public System.Collections.Generic.List<string> Told { get; } = [];

    /// <summary>The last failure.</summary>
    public ErrorInfo? Failure { get; private set; }

    /// <summary>Deals with failures itself.</summary>
    public bool IsClaiming { get; init; }

    public void Get(int limit = 0, int offset = 0, bool parallel = false, bool nonRetry = false) =>
        GetJson<Resource<User>>(Succeed, Fail, parallel, limit, offset, nonRetry: nonRetry);

    public void Post(User? body = null) => PostJson<User, Resource<User>>(body, Succeed, Fail);

    public void Put(User? body = null) => PutJson<User, Resource<User>>(body, Succeed, Fail);

    public void Delete() => DeleteJson<Resource<User>>(Succeed, Fail);

    private void Succeed(Resource<User> answer)
    {
        Told.Add(answer.data!.id);
        Done();
    }

    private void Fail(ErrorInfo error)
    {
        Failure = error;
        Told.Add(error.code ?? "none");
        if (IsClaiming)
        {
            Done();
        }
    }
}
