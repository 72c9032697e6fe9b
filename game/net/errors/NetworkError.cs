/*
 * Names the HTTP statuses and server codes by which failed requests are told apart. BaseRequest
 * looks for some codes first, whatever the status, and queues their dialogs; other failures go to
 * the caller before a general dialog is chosen. They are constants because the switch cases and
 * patterns that match them need compile-time values.
 */
namespace App.Network;

/// <summary>What servers answer when they refuse or fail.</summary>
public static class NetworkError
{
    /// <summary>
    /// Real statuses stay below 1000, where BaseRequest.Error begins; CheckServerError relies on
    /// that to tell an answer from a lost connection.
    /// </summary>
    public const int STATUS_BAD_REQUEST = 400;
    public const int STATUS_UNAUTHORIZED = 401;
    public const int STATUS_FORBIDDEN = 403;
    public const int STATUS_NOT_FOUND = 404;
    public const int STATUS_CONFLICT = 409;
    public const int STATUS_INTERNAL_SERVER_ERROR = 500;
    public const int STATUS_NOT_IMPLEMENTED = 501;
    public const int STATUS_SERVICE_UNAVAILABLE = 503;

    /// <summary>
    /// Codes are text, matched against ErrorInfo.code, which starts as the status plus 10000: a 404
    /// without a server code has "10404", not NOT_FOUND.
    /// </summary>
    public const string BAD_REQUEST = "1000";
    public const string BAD_REQUEST_LAST_LOGIN_UUID = "1001";
    /// <summary>
    /// With status 400 this means to BattleRequest.Post that the monster is gone, just as
    /// NOT_FOUND_BATTLE_ENCOUNT does with 404.
    /// </summary>
    public const string BAD_REQUEST_BATTLE_ENCOUNT = "1002";
    public const string BAD_REQUEST_TREASURE_BOX_OPEN = "1003";
    public const string BAD_REQUEST_BLOCK_RANGE = "1004";
    public const string BAD_REQUEST_NO_INVENTORY_SPACE = "1005";
    public const string BAD_REQUEST_NO_ITEM_SPACE = "1006";
    /// <summary>
    /// ClaimPayment turns this into false and BAD_REQUEST_NOT_ENOUGH_POINTS into true, so swapping
    /// the two values would swap what callers are told.
    /// </summary>
    public const string BAD_REQUEST_OUT_OF_VMP = "1007";
    public const string BAD_REQUEST_NOT_ENOUGH_POINTS = "1008";
    public const string BAD_REQUEST_MAX_GOLD = "1009";
    public const string BAD_REQUEST_MAX_INVENTORY_COUNT = "1010";
    public const string BAD_REQUEST_OUT_OF_SALE_TERM = "1011";
    public const string BAD_REQUEST_MAX_CURRENT_HP = "1012";
    public const string BAD_REQUEST_MAX_CURRENT_MP = "1013";
    public const string BAD_REQUEST_OUT_OF_STATUS_ABNORMAL = "1014";
    public const string BAD_REQUEST_MAX_TREASURE_BOX_SLOT = "1015";
    public const string BAD_REQUEST_MAX_PERMANENT_ATTACK = "1016";
    public const string BAD_REQUEST_MAX_PERMANENT_DEFENCE = "1017";
    public const string BAD_REQUEST_MAX_PERMANENT_HP = "1018";
    public const string BAD_REQUEST_MAX_PERMANENT_MP = "1019";
    public const string BAD_REQUEST_MAX_MAGIC_LV = "1020";
    public const string BAD_REQUEST_INVALID_PLAYER_NAME = "1021";
    public const string BAD_REQUEST_INVALID_BLOCK_STATE_CHANGE = "1022";
    public const string BAD_REQUEST_INVALID_ALL_EFFICACY_ACTIVATED_ERROR = "1023";
    public const string UNAUTHORIZED = "1100";
    /// <summary>
    /// Drops the account session before the dialog is queued.
    /// </summary>
    public const string UNAUTHORIZED_ZANU_ACCOUNT_USER_SESSION = "1101";
    public const string FORBIDDEN = "1200";
    public const string NOT_FOUND = "1300";
    public const string NOT_FOUND_USER = "1301";
    public const string NOT_FOUND_PLAYER = "1302";
    public const string NOT_FOUND_BATTLE_ENCOUNT = "1303";
    public const string CONFLICT = "1400";
    public const string CONFLICT_BATTLE = "1401";
    public const string INTERNAL_SERVER_ERROR = "1500";
    public const string NOT_IMPLEMENTED = "1600";
    public const string SERVICE_UNAVAILABLE = "1700";
    public const string MAINTENANCE = "1800";
    /// <summary>
    /// The value is also part of a text key, here "ERROR_1900", as with the data upgrade codes; a
    /// changed value needs a matching text.
    /// </summary>
    public const string UPGRADE_REQUIRED_APP = "1900";
    public const string ACCESS_DENY_BAN_PLAYER = "2000";
    public const string ACCESS_DENY_FROZEN_PLAYER = "2001";
    /// <summary>
    /// Once the warning is accepted, the request is sent again whatever its method, unlike general
    /// server errors, where only GET is.
    /// </summary>
    public const string ACCESS_DENY_WARNING_PLAYER = "2002";
    public const string UPGRADE_REQUIRED_MASTER_DATA = "2100";
    public const string UPGRADE_REQUIRED_SERVER_MASTER_DATA = "2200";
    public const string UPGRADE_REQUIRED_ASSET_BUNDLE_DATA = "2300";
    public const string UPGRADE_REQUIRED_SOUND_DATA = "2400";

    /// <summary>The codes of the account service.</summary>
    public static class ZanuZanu
    {
        /// <summary>
        /// These are words, so they can't collide with the numeric codes that BaseRequest handles
        /// first.
        /// </summary>
        public const string CODE_CONFLICT = "CONFLICT";
        public const string CODE_INVALID_MAIL = "INVALID_MAIL";
        public const string CODE_INVALID_PASSWORD = "INVALID_PASSWORD";
        public const string CODE_INVALID_PIN_CODE = "INVALID_PIN_CODE";
        public const string CODE_UNAUTHORIZED = "UNAUTHORIZED";
        public const string CODE_INVALID_ACCOUNT_PASSPORT = "INVALID_ACCOUNT_PASSPORT";
        public const string CODE_INVALID_STATUS = "INVALID_STATUS";
        public const string SUBCODE_ALREADY_IN_USE = "ALREADY_IN_USE";
        public const string SUBCODE_ALREADY_REGISTERED = "ALREADY_REGISTERED";
    }
}
