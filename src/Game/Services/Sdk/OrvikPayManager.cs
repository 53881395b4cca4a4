using Engine;

namespace CorvellGame;

/// <summary>Turns the game's name of a product into the store's, and asks the bridge for the payment.</summary>
public sealed class OrvikPayManager : Singleton<OrvikPayManager>
{
    private OrvikProducts? _products;

    public OrvikProducts producs
    {
        get
        {
            if (_products is null)
            {
                var products = new OrvikProducts();
                products.Init();
                _products = products;
            }
            return _products;
        }
    }

    /// <param name="productId">The product's key.</param>
    public void BuyProductID(string productId)
    {
        if (producs.Get(productId) is { } product)
            OrvikBase.Instance.pay(product.price1, product.id, product.name, product.desc);
        else
            Log.Warn($"The store does not sell \"{productId}\".");
    }
}
