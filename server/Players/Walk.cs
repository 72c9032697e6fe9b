namespace Server.Players;

/// <summary>The player's way so far, as requests have told it.</summary>
public sealed class Walk
{
    /// <summary>Where and when the player was last; the time is in milliseconds.</summary>
    public double X { get; set; }

    public double Y { get; set; }

    public long Time { get; set; }

    /// <summary>The server's own clock then, in seconds.</summary>
    public int Told { get; set; }

    public double Metres { get; set; }

    /// <summary>As far as the way was turned into points; what is left of a division waits.</summary>
    public double Paid { get; set; }

    /// <summary>As far as the player knows of it.</summary>
    public long Reported { get; set; }

    /// <summary>How long the way since the last report took.</summary>
    public double Seconds { get; set; }
}
