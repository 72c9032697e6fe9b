/*
 * Gives failed purchases numbers of their own, apart from the values of FailureReason.
 */
namespace App.Purchase;

/// <summary>The numbers under which a failed purchase is shown.</summary>
public static class NetworkErrorCode
{
    public enum ErrorType
    {
        NONE = 0,
        /// <summary>
        /// The values are written out and have gaps, so a new member moves none of the others.
        /// </summary>
        OTHER_BILLING = 91000,
        ERROR_DISABLE_SYSTEM_PURCHASE = 91001,
        ERROR_DISCONNECT_STORE_GET_LIST = 91002,
        ERROR_DISCONNECT_STORE_RESTORE = 91003,
        ERROR_ITEM_PURCHASE_ERROR = 91011,
        ERROR_ITEM_PURCHASE_CANCEL = 91012,
        ERROR_ITEM_CONSUME_ERROR = 91021,
    }
}
