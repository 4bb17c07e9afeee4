using Kerbline.Content.Measures.Routes;
using Kerbline.Content.Screens.Account;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Input;
using Kerbline.Plugins.Outside;
using VirovovIror.Gameplay;

namespace Kerbline.Content.Tests.Outside;

public class Postcards
{
    [Fact]
    public void AWellParkedCarBecomesAPictureInAFile()
    {
        using var run = new DrivenLevel("DrivingLicense/level02");
        run.Drive();
        Assert.True(run.Game.StepUntil(() => GameManager.Instance!.GameState == GameState.EndGameScreen, limit: 10));
        run.Game.StepSeconds(6); // the results are counted
        run.Game.Input.Tap(Keys.P);
        Assert.True(run.Game.StepUntil(() => Core.UI.GetCurrentFocusedWindow() is PostcardWindow { IsVisible: true }, limit: 5));
        run.Game.Input.Tap(Keys.Enter);
        run.Game.Step(3);
        var picture = Picture.Decode(Files.Read(Files.List("postcards").Single()));
        Assert.Equal((GreetingCard.Width, GreetingCard.Height), (picture!.Width, picture.Height));
        Assert.True(run.Game.StepUntil(() => Core.UI.DefinedWindows.MessageDialog.IsEnabled, limit: 5)); // no file manager answers: it says where
        run.Game.Input.Tap(Keys.Escape);
        Assert.True(run.Game.StepUntil(() => Core.UI.GetCurrentFocusedWindow() is PostcardWindow { IsEnabled: true }, limit: 5));
        run.Game.Input.Tap(Keys.Escape);
        Assert.True(run.Game.StepUntil(() => Core.UI.GetWindow(ShareWindow.WindowKey) is { IsHidden: true }, limit: 5));
        Assert.Empty(run.Errors);
    }
}
