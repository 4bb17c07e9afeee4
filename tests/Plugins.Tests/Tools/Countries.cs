using PM.Utils;

namespace Kerbline.Plugins.Tests.Tools;

public class Countries
{
    /// <summary>Whoever can't be placed is asked: too many questions are better than one too few.</summary>
    [Theory]
    [InlineData("262", "US", "US", true)]
    [InlineData("310", "DE", "DE", true)]
    [InlineData("311", "DE", "DE", false)]
    [InlineData("901", "US", "PL", false)]
    [InlineData("", "PL", "US", true)]
    [InlineData("", "US", "PL", false)]
    [InlineData("", "Unknown", "PL", true)]
    [InlineData("", "", "US", false)]
    [InlineData("", "Unknown", "", true)]
    public void TheNetworkCountsMostThenTheServiceThenTheSystem(string network, string byIp, string region, bool isInEu) =>
        Assert.Equal(isInEu, PMLocalizationManager.IsInEU(network, byIp, region));
}
