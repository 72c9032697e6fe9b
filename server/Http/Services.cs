using System;
using Server.Accounts;
using Server.Rules;
using Server.Store;

namespace Server.Http;

/// <summary>What the answers are made from. Accounts, players and luck belong to whoever holds the database's gate.</summary>
internal sealed class Services(LocalServerOptions options) : IDisposable
{
    public const string LettersPage = "/letters";

    public Database Database { get; } = new(options.DataFolder);

    public AccountBook Accounts => field ??= new AccountBook(Database);

    public PlayerStore Players => field ??= new PlayerStore(Database);

    public AnswerBook Answers => field ??= new AnswerBook(Database);

    public ReceiptBook Receipts => field ??= new ReceiptBook(Database);

    public Downloads.Downloads Downloads { get; } = new(options);

    public Rulebook Rules { get; } = new(options.TablesFolder, options.Clock.LocalTimeZone)
    {
        Numbers = new Numbers(options.OwnNumbers),
    };

    public TimeProvider Clock { get; } = options.Clock;

    public Letters Letters { get; } = new();

    public Trouble Trouble { get; } = new();

    public Random Luck { get; } = options.Seed is { } seed ? new Random(seed) : new Random();

    public bool IsForDevelopers { get; } = options.IsForDevelopers;

    /// <summary>Where all this is to be had, once the server listens.</summary>
    public string Address { get; set; } = "";

    public void LetterSent() => options.LetterSent?.Invoke(Address + LettersPage);

    public void Dispose() => Database.Dispose();
}
