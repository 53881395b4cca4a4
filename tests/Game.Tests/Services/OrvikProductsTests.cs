/*
 * Checks how OrvikProducts reads its table of products, odd lines included, and that StoreProduct,
 * which the reports use, lists the same keys and prices as the store.
 */
using CorvellGame;
using Engine;
using Engine.Testing;
using Quillmere;

namespace Game.Tests.Services;

public sealed class OrvikProductsTests
{
    [Test]
    public void OddLinesOfTheList()
    {
        using var stage = new Stage();
        List<string> log = [];
        Log.Written.Listen(line => log.Add(line.Text));
        var products = new OrvikProducts();

        products.ParseConfig("a,b,c,d,e,f\r\n1,a key,Bag of gems,so many,2, 1.99\r\n\r\n,no id\r\n2,short\r\n3,a key,,,5,4.99,7,8\r\n");

        Assert.That(products.Get("a key"), Is.EqualTo(new OVProduct { id = 1, key = "a key", name = "Bagofgems", desc = "somany", price1 = 2, price2 = "1.99" }));
        // Unknown entries give 0 or an empty text, not an exception.
        Assert.That((products.GetId("short"), products.GetId("no id"), products.GetKey(3), products.GetKey(0)), Is.EqualTo((2, 0, "a key", "")));
        Assert.That(log, Is.EqualTo(["The table format error", "The table format error"]));
    }

    [Test]
    public void TheReportsKnowEveryProductAtTheStoresPrice()
    {
        using var stage = new Stage();
        OrvikProducts store = OrvikPayManager.Instance.producs;
        Assert.That(
            StoreProduct.All.Select(product => (product.Key, FormattableString.Invariant($"{product.Price}"))),
            Is.EqualTo(Enumerable.Range(1, 1000).Select(store.GetKey).TakeWhile(key => key.Length > 0).Select(key => (key, store.Get(key)?.price2))));
    }
}
