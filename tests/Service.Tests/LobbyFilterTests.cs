using Kerbline.Service.Rooms;

namespace Kerbline.Service.Tests;

public class LobbyFilterTests
{
    private static readonly Dictionary<string, object?> room = new() { ["C0"] = "city", ["C1"] = 3, ["C2"] = -7 };

    [Theory]
    [InlineData("", true)]
    [InlineData("C0 = 'city' AND C1 BETWEEN 2 AND 4", true)]
    [InlineData("C0 = 'city' AND C1 BETWEEN 4 AND 9", false)]
    [InlineData("C0 IN ('town', 'city') AND C2 = -7", true)]
    [InlineData("C1 IN (1, 2)", false)]
    [InlineData("C1 = '3'", false)]
    [InlineData("C5 = 1", false)]
    [InlineData("C1 = 3 AND", null)]
    [InlineData("C1 = 3 OR C1 = 4", null)]
    [InlineData("C1 IN ()", null)]
    [InlineData("C0 = city", null)]
    [InlineData("C1 = 99999999999", null)]
    [InlineData("C0 = 'city'; DROP TABLE rooms", null)]
    public void AFilterIsUnderstoodOrRefused(string text, bool? fits) => Assert.Equal(fits, LobbyFilter.Read(text)?.Fits(room));
}
