/*
 * Builds one Kestrel host for all routes, starts it and stops it again. Start makes the shared
 * Services, puts the outer handler with TroubleMaker before routing, adds the routes and only
 * returns once the host listens. Requests and the owner's calls share those Services, and what
 * touches accounts has to hold the database's gate.
 */
using System;
using System.Linq;
using System.Net;
using System.Threading.Tasks;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;
using Server.Http;

namespace Server;

/// <summary>All servers of the game, for this machine alone.</summary>
public sealed class LocalServer : IDisposable
{
    private readonly WebApplication m_Application;
    private readonly Services m_Services;

    private LocalServer(WebApplication application, Services services)
    {
        m_Application = application;
        m_Services = services;
        // Read after the start, because port 0 is only replaced by a real port then. Single throws
        // unless there is exactly one address.
        Address = application.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.Single();
        services.Address = Address;
    }

    /// <summary>Such as http://127.0.0.1:5000.</summary>
    public string Address { get; }

    /// <summary>What is to go wrong.</summary>
    public Trouble Trouble => m_Services.Trouble;

    /// <summary>Returns when it answers.</summary>
    public static LocalServer Start(LocalServerOptions options)
    {
        // The empty builder brings no server and no routing, so both are added by hand below.
        WebApplicationBuilder builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel => kestrel.Listen(IPAddress.Loopback, options.Port));
        builder.Services.AddRoutingCore();
        // Requests still running, such as one kept silent by TroubleMaker, can hold up the
        // shutdown for about a second at most.
        builder.Services.Configure<HostOptions>(host => host.ShutdownTimeout = TimeSpan.FromSeconds(1));
        builder.Logging.ClearProviders();
        WebApplication application = builder.Build();
        Services services = new(options);
        services.Rules.Atlas.Prepare();
        application.Use(next => async http =>
        {
            // Set before anything is written, since headers can't change once the answer has
            // begun; refusals and spoilt answers carry it too.
            http.Response.Headers["X-SERVER-TIME"] = options.Clock.GetUtcNow().ToUnixTimeMilliseconds().ToString();
            // A malformed request keeps the status its exception names. Other faults are logged
            // and become 500, unless the client has gone: then the filter lets them pass.
            try
            {
                await TroubleMaker.Pass(services, http, next);
            }
            catch (BadHttpRequestException fault)
            {
                http.Response.StatusCode = fault.StatusCode;
            }
            catch (Exception fault) when (!http.RequestAborted.IsCancellationRequested)
            {
                // Neither headers nor bodies: they hold secrets.
                Console.Error.WriteLine($"Server: {http.Request.Method} {http.Request.Path} failed. {fault}");
                http.Response.StatusCode = StatusCodes.Status500InternalServerError;
            }
        });
        // Called explicitly at this place, as WebApplication would otherwise put routing before
        // the handler above.
        application.UseRouting();
        GameRoutes.Add(services, application);
        new AccountRoutes(services, application).Add();
        new PageRoutes(services, application).Add();
        DownloadRoutes.Add(application, services.Downloads);
        CameraRoutes.Add(application);
        WallRoutes.Add(services, application);
        MapRoutes.Add(application, services.Rules.Country, options.KeptTiles);
        // Blocks until the port is bound; a port already taken throws here.
        application.StartAsync().GetAwaiter().GetResult();
        return new LocalServer(application, services);
    }

    /// <summary>Every session is refused from now on; passports still get new ones.</summary>
    public void EndSessions()
    {
        lock (m_Services.Database.Gate)
        {
            m_Services.Accounts.EndSessions();
        }
    }

    public void Dispose()
    {
        // Run on the pool so that waiting can't deadlock a caller with a synchronization context.
        // The host goes first, as its requests use the database that is closed next.
        Task.Run(() => m_Application.DisposeAsync().AsTask()).Wait();
        m_Services.Dispose();
    }
}
