using Velmorin.Networking.LAN;

namespace Kerbline.Spare.Tests.Networking;

public class Addresses
{
    [Theory]
    [InlineData("192.168.1.20", true)]
    [InlineData("host 10.0.0.1:80", true)]
    [InlineData("10.0.0", false)]
    [InlineData("a.b.c.d", false)]
    public void AreFoundInTexts(string text, bool isThere) => Assert.Equal(isThere, NetworkUtils.IsIpAdress(text));
}
