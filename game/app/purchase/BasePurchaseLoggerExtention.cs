/*
 * Lets a logger that may be null be called like any other: an extension method accepts null, and
 * the static calls behind it then drop the message. The arguments are evaluated all the same, so
 * they should be cheap and free of side effects.
 */
namespace App.Purchase;

/// <summary>Logs, if there is somebody to tell.</summary>
public static class BasePurchaseLoggerExtention
{
    public static void LogFormat(this BasePurchaseLogger? self, string format, params object[] args) => BasePurchaseLogger.CallLogFormat(self, format, args);

    public static void LogWarningFormat(this BasePurchaseLogger? self, string format, params object[] args) =>
        BasePurchaseLogger.CallLogWarningFormat(self, format, args);

    public static void LogErrorFormat(this BasePurchaseLogger? self, string format, params object[] args) =>
        BasePurchaseLogger.CallLogErrorFormat(self, format, args);
}
