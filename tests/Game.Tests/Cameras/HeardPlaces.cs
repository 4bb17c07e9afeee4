using Kerbline.Engine.Drawing;
using Kerbline.Engine.Sound;
using Kerbline.Game.Tests.Levels;

namespace Kerbline.Game.Tests.Cameras;

/// <summary>Sounds that have a place are heard from where the player looks, wherever in the world that is.</summary>
public class HeardPlaces
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ACarOnTheRightOfThePictureIsHeardOnTheRight(bool isMirrored)
    {
        using var run = new LevelRun();
        var place = new Vector3(300, 0, -200);
        new SceneObject("Eye") { Transform = { Position = place } }.Add<Camera>(camera => (camera.Order, camera.Mirrored) = (-100, isMirrored));
        var car = new SceneObject("Car") { Transform = { Position = place + new Vector3(isMirrored ? -8 : 8, 0, 0) } };
        float[] hum = [.. Enumerable.Range(0, 4800).Select(i => MathF.Sin(MathF.Tau * i / 100))];
        car.Add<Speaker>(speaker =>
            (speaker.Clip, speaker.Loop, speaker.Placed, speaker.NearDistance) = (SoundClip.FromSamples("hum", hum), true, 1, 8)).Play();
        run.Host.Step(3);

        float[] heard = new float[9600];
        SoundOutput.Render(heard);
        float left = heard.Where((_, index) => index % 2 == 0).Max(), right = heard.Where((_, index) => index % 2 == 1).Max();
        Assert.InRange(right, 0.9f, 1);
        Assert.InRange(left, 0, 0.4f);
        Assert.Empty(run.Errors);
    }
}
