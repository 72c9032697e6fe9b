/*
 * Carries the outcome of Restore as finished product ids and failures, and derives the unfinished
 * ids from the failures once, when it is made.
 */
using System.Linq;
using App.Purchase;

namespace App.General;

public static partial class PurchaseUtilities
{
    /// <summary>What became of the purchases that waited.</summary>
    public sealed class RestoreResult(string[] finishedTransactionProductIds, RestoreResult.Failure[] failures, bool isSuccessUpdateTransactions)
    {
        /// <summary>
        /// Stands for a restore without a host or without open purchases. The false then means that
        /// UpdateTransactions wasn't asked, not that it failed.
        /// </summary>
        public RestoreResult()
            : this([], [], false)
        {
        }

        public string[] finishedTransactionProductIds { get; } = finishedTransactionProductIds;

        public string[] unfinishedTransactionProductIds { get; } = [.. failures.Select(failure => failure.productId)];

        public Failure[] failures { get; } = failures;

        public bool isSuccessUpdateTransactions { get; } = isSuccessUpdateTransactions;

        public sealed record Failure(string productId, FailureReason failureReason, string error);
    }
}
