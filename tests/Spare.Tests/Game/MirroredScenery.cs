using Kerbline.Engine.Hosting;
using VirovovIror;
using VirovovIror.Controls;

namespace Kerbline.Spare.Tests.Game;

public class MirroredScenery
{
    [Fact]
    public void IsMadeAnewWhereItStood()
    {
        using var game = new FrameworkRun();
        var yard = new SceneObject("Yard");
        var old = new SceneObject("Fence", yard.Transform);
        old.Transform.Position = new Vector3(3, 0, 1);
        var things = yard.Add<ObjectsToMirror>();
        PropertyKeys.InvertCamera.Value = true;
        Assert.True(old.IsAlive); // nobody has said what to make

        things.template = new SceneObject("New fence");
        PropertyKeys.InvertCamera.Value = false;
        Assert.Equal((false, 1), (old.IsAlive, yard.Transform.ChildCount));
        Assert.Equal(new Vector3(3, 0, 1), things.child!.Transform.Position);
        Assert.Empty(game.Errors);
    }
}
