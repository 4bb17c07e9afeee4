using PM;

namespace Kerbline.Spare.Tests.Plugins;

public class Countries
{
    [Theory]
    [InlineData("deu", "DE")]
    [InlineData("TAJ", "TJ")]
    [InlineData("TJK", "US")]
    public void HaveShortNames(string iso3, string expected) => Assert.Equal(expected, CountryCodes.ConvertISO3ToISO2(iso3));
}
