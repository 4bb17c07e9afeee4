using Kerbline.Game.Tests.Levels;
using VirovovIror;

namespace Kerbline.Game.Tests.Settings;

public class Distances
{
    [Fact]
    public void AreRoundAndInTheUnitOfThePlayer()
    {
        using var run = new LevelRun();
        Assert.Equal(["7 m", "45 m", "130 m", "1.2 km"], Write(false, 7.2f, 43, 128, 1234));
        Assert.Equal(["0 yd", "8 yd", "140 yd", "0.8 mi"], Write(true, -3, 7.2f, 128, 1234));
    }

    private static IEnumerable<string> Write(bool inMiles, params float[] metres)
    {
        SpeedUnitSettings.IsMphUnit.Value = inMiles;
        foreach (float distance in metres)
        {
            var text = new char[DistanceUnit.Room];
            yield return new string(text, 0, DistanceUnit.Write(distance, text));
        }
    }
}
