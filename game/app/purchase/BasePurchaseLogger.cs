namespace App.Purchase;

/// <summary>Hears what happens between the game and the store. Receipts and their tokens are secrets: none is told.</summary>
public abstract class BasePurchaseLogger
{
    public static BasePurchaseLogger Default => new DefaultLogger();

    public static void CallLogFormat(BasePurchaseLogger? logger, string format, params object[] args) => logger?.LogFormatInternal(format, args);

    public static void CallLogWarningFormat(BasePurchaseLogger? logger, string format, params object[] args) => logger?.LogWarningFormatInternal(format, args);

    public static void CallLogErrorFormat(BasePurchaseLogger? logger, string format, params object[] args) => logger?.LogErrorFormatInternal(format, args);

    public virtual void LogFormatInternal(string format, object[] args)
    {
    }

    public virtual void LogWarningFormatInternal(string format, object[] args)
    {
    }

    public virtual void LogErrorFormatInternal(string format, object[] args)
    {
    }
}
