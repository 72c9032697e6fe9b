using System;
using System.Collections.Generic;
using System.Linq;
using System.Security.Cryptography;

namespace Engine;

/// <summary>Plays a phone's store: nobody pays, all else is as there. What was bought stays in the player's settings until it is consumed.</summary>
/// <param name="preferences">Have a purchase before anybody hears of it, so that no end of the program loses it.</param>
internal sealed class PretendStore(Preferences preferences) : IStore
{
    private const string Key = "Store.Purchases";
    private const int Cancelled = -1005;
    private const int Refused = 6;

    /// <summary>Counts how often the game has left: what it asked before isn't answered.</summary>
    private int m_Visit;
    private bool m_IsLogging;

    public event Action? BillingSupported;

    public event Action<string>? BillingNotSupported;

    /// <summary>Describes nothing: what a product is, the till knows.</summary>
    public event Action<StorePurchase[], StoreProduct[]>? QuerySucceeded;

    /// <summary>Never happens: the list is at hand.</summary>
    public event Action<string> QueryFailed
    {
        add { }
        remove { }
    }

    /// <summary>Without a signature: there is nothing that could be forged.</summary>
    public event Action<string, string>? PurchaseAwaitsVerification;

    public event Action<StorePurchase>? PurchaseSucceeded;

    public event Action<string, int>? PurchaseFailed;

    public event Action<StorePurchase>? ConsumeSucceeded;

    public event Action<string>? ConsumeFailed;

    /// <summary>Where a product is paid, or left; none sells nothing.</summary>
    public Action<string, Action<Payment>>? Till { get; set; }

    public void Initialize(string publicKey)
    {
        // By now every payment is confirmed.
        Write(Read().Select(purchase => purchase with { State = PurchaseState.Purchased }));
        Answer(() =>
        {
            if (Till is null)
            {
                BillingNotSupported?.Invoke("There is no till.");
            }
            else
            {
                BillingSupported?.Invoke();
            }
        });
    }

    public void Unbind() => m_Visit++;

    public void QueryInventory(string[] productIds)
    {
        WriteDown("asked for", productIds);
        StorePurchase[] purchases = [.. Read().Where(purchase => purchase.State == PurchaseState.Purchased && productIds.Contains(purchase.ProductId))];
        Answer(() => QuerySucceeded?.Invoke(purchases, []));
    }

    /// <summary>Who has paid for it before and still waits for it doesn't pay again.</summary>
    public void PurchaseProduct(string productId)
    {
        WriteDown("at the till", productId);
        if (Find(productId) is { } waiting)
        {
            Answer(() => PurchaseSucceeded?.Invoke(waiting));
        }
        else if (Till is { } till)
        {
            int visit = m_Visit;
            till(productId, payment => Leave(productId, payment, visit));
        }
        else
        {
            Answer(() => PurchaseFailed?.Invoke("There is no till.", Refused));
        }
    }

    public void ConsumeProduct(string productId)
    {
        WriteDown("handed out", productId);
        if (Find(productId) is { State: PurchaseState.Purchased } purchase)
        {
            Write(Read().Where(other => other != purchase));
            Answer(() => ConsumeSucceeded?.Invoke(purchase));
        }
        else
        {
            Answer(() => ConsumeFailed?.Invoke("It wasn't bought."));
        }
    }

    public void ConsumeProducts(string[] productIds) => Array.ForEach(productIds, ConsumeProduct);

    public void EnableLogging(bool value) => m_IsLogging = value;

    private static string NewId() => RandomNumberGenerator.GetHexString(32);

    private void Leave(string productId, Payment payment, int visit)
    {
        if (payment.Outcome is PaymentOutcome.Cancelled or PaymentOutcome.Refused)
        {
            Answer(() => PurchaseFailed?.Invoke(payment.Message, payment.Outcome == PaymentOutcome.Cancelled ? Cancelled : Refused), visit);
            return;
        }

        string before = preferences.GetString(Key);
        StorePurchase purchase = new(productId, NewId(), NewId(), payment.Outcome == PaymentOutcome.Paid ? PurchaseState.Purchased : PurchaseState.Pending);
        if (Write(Read().Append(purchase)))
        {
            if (purchase.State == PurchaseState.Purchased)
            {
                Answer(() => PurchaseAwaitsVerification?.Invoke(Write(purchase), ""), visit);
            }

            Answer(() => PurchaseSucceeded?.Invoke(purchase), visit);
        }
        else
        {
            preferences.SetString(Key, before);
            Answer(() => PurchaseFailed?.Invoke("", Refused), visit);
        }
    }

    private static string Write(StorePurchase purchase) => $"{purchase.ProductId} {purchase.OrderId} {purchase.Token} {purchase.State}";

    private void WriteDown(string what, params string[] productIds)
    {
        if (m_IsLogging)
        {
            Log.Info($"Store: {what}: {string.Join(' ', productIds)}");
        }
    }

    private StorePurchase? Find(string productId) => Read().FirstOrDefault(purchase => purchase.ProductId == productId);

    private void Answer(Action answer) => Answer(answer, m_Visit);

    private void Answer(Action answer, int visit) => EngineHost.Current.Post(() =>
    {
        if (visit == m_Visit)
        {
            answer();
        }
    });

    /// <summary>A line for each.</summary>
    private IEnumerable<StorePurchase> Read()
    {
        foreach (string line in preferences.GetString(Key).Split('\n'))
        {
            if (line.Split(' ') is [var product, var order, var token, var state] && Enum.TryParse(state, out PurchaseState known))
            {
                yield return new StorePurchase(product, order, token, known);
            }
        }
    }

    private bool Write(IEnumerable<StorePurchase> purchases)
    {
        string text = string.Join('\n', purchases.Select(Write));
        preferences.SetString(Key, text.Length > 0 ? text : null);
        return preferences.Save();
    }
}
