namespace App.Network;

/// <summary>The addresses of the game's servers and web pages. There are none yet.</summary>
public static class NetworkConfig
{
    public static string GetContactEndpoint() => "";
}
