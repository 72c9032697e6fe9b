namespace App.Network.Entity.PlaceShop;

/// <summary>A product of a shop on the map, and how many the player owns.</summary>
public class Product
{
    public int id;
    public int playerItemCount;
}

/// <summary>Buys a product.</summary>
public class PurchaseProduct
{
    public int id;
    public int count;
}
