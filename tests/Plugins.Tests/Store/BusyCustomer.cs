using System.Diagnostics;

namespace Kerbline.Plugins.Tests.Store;

/// <summary>Another process that earns and buys until it is killed. What it has is always worth what it was given.</summary>
internal static class BusyCustomer
{
    private const string mark = "bought";
    private const int tokenPrice = 10;

    public static Process Start(string folder)
    {
        string program = Path.Combine(AppContext.BaseDirectory, "Kerbline.Plugins.Tests.dll");
        var start = new ProcessStartInfo("dotnet", [program, folder]) { RedirectStandardOutput = true, RedirectStandardError = true };
        var customer = Process.Start(start)!;
        customer.ErrorDataReceived += (_, _) => { };
        customer.BeginErrorReadLine();
        return customer;
    }

    public static void WaitForPurchase(Process customer)
    {
        while (customer.StandardOutput.ReadLine() is { } line && line != mark) { }
    }

    public static void BuyForEver(string folder)
    {
        using var shop = new Shop(folder);
        while (true)
        {
            // Every wage raises the rank by one, so the rank tells what was earned.
            Prefs.SaveTogether(() =>
            {
                shop.Store.AddCurrency("Rank", 1);
                shop.Store.AddCurrency(tokenPrice * 2);
            });
            shop.Store.TryItemPurchaseForCurrency("token", 2);
            Console.Out.WriteLine(mark);
            Console.Out.Flush();
        }
    }

    /// <summary>What is missing or too much.</summary>
    public static long Difference(Shop shop)
    {
        const int initial = 50, gift = 100, giftRank = 3;
        long rank = shop.Store.GetCurrencyCount("Rank");
        long given = initial + rank * tokenPrice * 2 + (rank >= giftRank ? gift : 0);
        return shop.Store.GetCurrencyCount() + tokenPrice * shop.Store.GetItemCount("token") - given;
    }
}
