using VirovovIror.Multiplayer;

namespace Kerbline.Game.Tests.Multiplayer;

public sealed class ToldInSteps
{
    [Theory]
    [InlineData(19, 15)]
    [InlineData(1999, 1980)]
    [InlineData(2000, 1800)]
    [InlineData(7199, 6600)]
    [InlineData(10800, 7200)]
    public void TimesGetCoarser(int seconds, int told) => Assert.Equal(told, MultiplayerTracking.TimeStep(seconds));

    [Theory]
    [InlineData(-130, -100)]
    [InlineData(999, 800)]
    [InlineData(25000, 20000)]
    [InlineData(0, 0)]
    public void ScoresKeepTheirSign(int score, int told) => Assert.Equal(told, MultiplayerTracking.ScoreStep(score));

    [Theory]
    [InlineData(7, 6)]
    [InlineData(13, 12)]
    [InlineData(49, 45)]
    [InlineData(80, 50)]
    public void CountsGetCoarser(int count, int told) => Assert.Equal(told, MultiplayerTracking.CountStep(count));
}
