using Kerbline.Plugins.Tests.Store;

namespace Kerbline.Plugins.Tests;

internal static class Program
{
    private static int Main(string[] args)
    {
        if (args is not [var folder])
            return 1;

        BusyCustomer.BuyForEver(folder);
        return 0;
    }
}
