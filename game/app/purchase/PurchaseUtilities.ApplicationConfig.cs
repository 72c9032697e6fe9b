/*
 * Records the two settings that a purchase switches off, switches them off, and puts them back
 * afterwards; Record must run before SetConfigForPurchase, or it would record false.
 */
using App.Field;

namespace App.General;

public static partial class PurchaseUtilities
{
    /// <summary>What rests while the store is in front. None for what wasn't there.</summary>
    public sealed record ApplicationConfig(bool? enableForegroundEvent = null, bool? enableSpeedChecker = null)
    {
        public static ApplicationConfig Record() => new(AppManager.instance?.enableForegroundEvent, SpeedChecker.instance?.Enabled);

        public static void SetConfigForPurchase() => Reflect(new ApplicationConfig(false, false));

        /// <summary>
        /// A null leaves its setting alone: with (true, null) the foreground event is switched on
        /// again and the speed checker isn't touched.
        /// </summary>
        public static void Reflect(ApplicationConfig config)
        {
            if (config.enableForegroundEvent is { } foreground && AppManager.instance is { } app)
            {
                app.enableForegroundEvent = foreground;
            }

            if (config.enableSpeedChecker is { } checks)
            {
                SpeedChecker.instance?.SetEnabled(checks);
            }
        }
    }
}
