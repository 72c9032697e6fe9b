namespace App.Network.Service.My;

/// <summary>Base of the requests for what the game API keeps of the player.</summary>
public abstract class MyRequest(string path) : ResourceRequest(NetworkConfig.GetEapiEndpoint(), path);
