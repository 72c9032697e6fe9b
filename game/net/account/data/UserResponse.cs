namespace App.ZanuAccount.Data;

/// <summary>The account's owner, as the service knows him. The game reads the name only.</summary>
public class UserResponse
{
    public string userId = string.Empty;
    public string nickname = string.Empty;
    public string area = string.Empty;
    public string language = string.Empty;
    public string timezone = string.Empty;
    public bool isExplicitlyLoginable;
    public string description = string.Empty;
    public bool hasPremiumOrStrongerRights;
    public bool hasSuperPremiumOrStrongerRights;
    public Existence? existence;
    public Premium? premium;
    public Icons? icons;

    /// <summary>What he told of himself.</summary>
    public class Existence
    {
        public Residence? residence;
        public string birthday = string.Empty;
        public string sex = string.Empty;

        public class Residence
        {
            public string country = string.Empty;
            public string prefecture = string.Empty;
        }
    }

    public class Premium
    {
        public string type = string.Empty;
    }

    public class Icons
    {
        public Urls? urls;

        public class Urls;
    }
}
