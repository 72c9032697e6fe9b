using System;
using System.Linq;
using System.Net;
using System.Threading.Tasks;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.Extensions.DependencyInjection;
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
        Address = application.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.Single();
    }

    /// <summary>Such as http://127.0.0.1:5000.</summary>
    public string Address { get; }

    /// <summary>Returns when it answers.</summary>
    public static LocalServer Start(LocalServerOptions options)
    {
        WebApplicationBuilder builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel => kestrel.Listen(IPAddress.Loopback, options.Port));
        builder.Services.AddRoutingCore();
        builder.Logging.ClearProviders();
        WebApplication application = builder.Build();
        Services services = new(options);
        application.Use(next => http =>
        {
            http.Response.Headers["X-SERVER-TIME"] = options.Clock.GetUtcNow().ToUnixTimeMilliseconds().ToString();
            return next(http);
        });
        GameApi api = new(services, application, "/eapi");
        StartRoutes.Add(api);
        PlayerRoutes.Add(api);
        new AccountRoutes(services).Add(application);
        MapRoutes.Add(application, services.Rules.Country);
        application.StartAsync().GetAwaiter().GetResult();
        return new LocalServer(application, services);
    }

    public void Dispose()
    {
        Task.Run(() => m_Application.DisposeAsync().AsTask()).Wait();
        m_Services.Dispose();
    }
}
