using Kerbline.Engine.Hosting;
using VirovovIror.Multiplayer;

namespace Kerbline.Spare.Tests.Game;

public sealed class Smoothing
{
    [Fact]
    public void IsTheMeanOfTheLastValues()
    {
        var place = new SmoothVector3(3);
        Assert.Equal([1, 1.5f, 2, 2.5f, 3.5f], Enumerable.Range(1, 5).Select(i => place.CalculateSmoothValue(new Vector3(i), false).X));
        Assert.Equal(new Vector3(9), place.CalculateSmoothValue(new Vector3(9), forceClear: true));

        var turn = new SmoothQuaternion(1);
        turn.CalculateSmoothValue(Maths.FromAngles(new Vector3(0, 10, 0)), false);
        Assert.Equal(20, Maths.ToAngles(turn.CalculateSmoothValue(Maths.FromAngles(new Vector3(0, 30, 0)), false)).Y, 0.01f);
    }
}
