/*
 * Turns handlers that take a Call into HTTP endpoints. Get, Post, Put and Delete all lead to
 * Answer, which reads the body, lets Decide work out status and text, and sends them. Decide runs
 * under the database gate, so requests are worked through one at a time, even across several
 * GameApi objects with the same services. A handler refuses by throwing a Refusal.
 */
using System;
using System.Text;
using App.Network.Entity.Common;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Server.Rules;
using Server.Store;

namespace Server.Http;

/// <summary>
/// The game's side of its servers: every answer in one envelope, every request one transaction. What changes something
/// is done once: a request that comes again with its number gets the answer that it got before.
/// </summary>
internal sealed class GameApi(Services services, IEndpointRouteBuilder routes, string address)
{
    private const string RequestHeader = "x-request-id";

    private readonly string m_Address = address + "/v1.0";

    public void Get(string path, Func<Call, object?> answer) => routes.MapGet(m_Address + path, Answer<None>((call, _) => answer(call)));

    public void Post(string path, Func<Call, object?> answer) => routes.MapPost(m_Address + path, Answer<None>((call, _) => answer(call)));

    /// <summary>For what is done without anything to tell.</summary>
    public void Post(string path, Action<Call> change) => Post(path, call => Done(() => change(call)));

    public void Post<T>(string path, Func<Call, T, object?> answer)
        where T : class => routes.MapPost(m_Address + path, Answer(answer));

    public void Post<T>(string path, Action<Call, T> change)
        where T : class => Post<T>(path, (call, sent) => Done(() => change(call, sent)));

    public void Put<T>(string path, Func<Call, T, object?> answer)
        where T : class => routes.MapPut(m_Address + path, Answer(answer));

    public void Put<T>(string path, Action<Call, T> change)
        where T : class => Put<T>(path, (call, sent) => Done(() => change(call, sent)));

    public void Delete(string path, Func<Call, object?> answer) => routes.MapDelete(m_Address + path, Answer<None>((call, _) => answer(call)));

    /// <summary>For all that has no answer of its own.</summary>
    public void Otherwise(Func<Call, object?> answer) => routes.Map(m_Address + "/{**rest}", Answer<None>((call, _) => answer(call)));

    /// <summary>
    /// The null becomes the envelope's data, which JsonText leaves out.
    /// </summary>
    private static object? Done(Action change)
    {
        change();
        return null;
    }

    /// <summary>
    /// The body is read before the gate is taken and the answer sent after it is released, so a
    /// slow connection doesn't keep other players waiting.
    /// </summary>
    private RequestDelegate Answer<T>(Func<Call, T, object?> answer)
        where T : class => async http =>
        {
            string body = await http.ReadText();
            (int status, string text) = Decide(http, body, answer);
            await http.Send("application/json; charset=utf-8", Encoding.UTF8.GetBytes(text), status);
        };

    private (int Status, string Text) Decide<T>(HttpContext http, string body, Func<Call, T, object?> answer)
        where T : class
    {
        lock (services.Database.Gate)
        {
            try
            {
                using Transaction transaction = services.Database.Begin();
                Call call = new(services, http);
                // Reading requests, and those without a number, are never remembered. The account
                // is part of the key, so two players may send the same number: account 7 with
                // number ab gives "7 ab".
                string? request = HttpMethods.IsGet(http.Request.Method) || http.Request.Headers[RequestHeader].ToString() is not { Length: > 0 } id
                    ? null : $"{call.Account} {id}";
                // This comes before the handler and before call.Turn, so a repeat changes nothing
                // and isn't refused for its versions.
                if (request is not null && services.Answers.Find(request) is { } known)
                {
                    return (StatusCodes.Status200OK, known);
                }

                T sent = typeof(T) == typeof(None) ? (T)(object)new None() : JsonText.Read<T>(body) ?? throw new Refusal(Code.BadRequest);
                string text = JsonText.Write(new Envelope(services.Downloads.Meta, answer(call, sent)));
                // The players and the kept answer both go in before Commit. Refusals skip this, so
                // a refused request may come again with the same number and is then tried afresh.
                services.Players.Save();
                if (request is not null)
                {
                    services.Answers.Keep(request, text, call.Now);
                }

                transaction.Commit();
                return (StatusCodes.Status200OK, text);
            }
            catch (Refusal refusal)
            {
                // The transaction has already been disposed of without Commit; Forget keeps
                // half-made changes to a player from reaching the next request.
                services.Players.Forget();
                return Envelope.Of(refusal, services.Downloads.Meta);
            }
            catch
            {
                services.Players.Forget();
                throw;
            }
        }
    }
}
