using Kerbline.Framework.Tests.Data;

namespace Kerbline.Framework.Tests;

internal static class Program
{
    private static int Main(string[] args)
    {
        if (args is not [var mode, var folder])
            return 1;

        if (mode == SavingPlayer.ForEver)
            SavingPlayer.SaveForEver(folder);
        else
            SavingPlayer.SaveOnFullDisk(folder);

        return 0;
    }
}
