using Kerbline.Engine.Hosting;
using Kerbline.Engine.Interface;
using Kerbline.Plugins.Channel;
using Velmorin.UI;

namespace Kerbline.Spare.Tests.Plugins;

public sealed class Overlays
{
    [Fact]
    public void ATouchReachesWhatLiesBelowOnce()
    {
        using var game = new HeadlessHost();
        new SceneObject("Input").Add<InterfaceInput>();
        var ground = new SceneObject("Sheet").Add<Sheet>().Object.GetOrAdd<Area>();
        var button = Cover<Button>();
        Cover<PassMouseEvent>();
        var top = Cover<PassMouseEvent>();
        int presses = 0;
        button.Click += _ => presses++;
        game.Step();
        Assert.True(game.Input.Click(top.Object));
        game.Step(2);
        Assert.Equal((1, ControlState.Normal), (presses, button.State));
        Assert.Empty(game.Errors);

        T Cover<T>() where T : Component, new()
        {
            var part = ground.Add<PlateWidget>(typeof(T).Name);
            part.Area.Fill();
            return part.Object.Add<T>();
        }
    }
}
