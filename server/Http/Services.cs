using System;
using Server.Accounts;
using Server.Downloads;
using Server.Rules;
using Server.Store;

namespace Server.Http;

/// <summary>What the answers are made from. Accounts, players and luck belong to whoever holds the database's gate.</summary>
internal sealed class Services(LocalServerOptions options) : IDisposable
{
    public Database Database { get; } = new(options.DataFolder);

    public AccountBook Accounts => field ??= new AccountBook(Database);

    public PlayerStore Players => field ??= new PlayerStore(Database);

    public AnswerBook Answers => field ??= new AnswerBook(Database);

    public Versions Versions { get; } = new(options);

    public Rulebook Rules { get; } = new(options.TablesFolder);

    public TimeProvider Clock { get; } = options.Clock;

    public Random Luck { get; } = options.Seed is { } seed ? new Random(seed) : new Random();

    public void Dispose() => Database.Dispose();
}
