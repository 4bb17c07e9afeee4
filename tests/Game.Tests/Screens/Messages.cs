using Kerbline.Engine.Hosting;
using Kerbline.Engine.Interface;
using Velmorin.Effects;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Game.Tests.Screens;

public sealed class Messages : IDisposable
{
    private readonly HeadlessHost game = new();
    private readonly MessageDisplayManager messages;

    public Messages()
    {
        var sheet = new SceneObject("Sheet").Add<Sheet>();
        messages = sheet.Object.GetOrAdd<Area>().Add<MessageDisplayManager>("Messages");
        var template = messages.Area.Add<MessageLabel>("Message");
        template.plate = template.Area.Add<PlateWidget>("Plate");
        template.label = template.plate.Area.Add<Label>("Text");
        template.effect = template.Object.Add<Effect>();
        template.Object.Active = false;
        (messages.label, messages.messageElementPool) = (template, 3);
        game.Step(2);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void OneAtAPlaceAndTheOthersWait()
    {
        Assert.Equal(0, messages.DisplayMessage("first", duration: 1));
        Assert.Equal(-1, messages.DisplayMessage("second", duration: 1));
        Assert.Equal(1, messages.DisplayMessage("elsewhere", position: new Vector3(0, 50, 0), duration: 3));
        game.StepSeconds(1);
        Assert.Equal(["first", "elsewhere"], Shown);
        game.StepSeconds(0.5f);
        Assert.Equal(["elsewhere", "second"], Shown);
        messages.StopMessageDisplay(2);
        messages.StopMessageDisplay(-1);
        messages.StopMessageDisplay(99);
        Assert.Equal(["elsewhere"], Shown);
        game.StepSeconds(3);
        Assert.Empty(Shown);
        Assert.Empty(game.Errors);
    }

    /// <summary>The oldest makes room, and whoever waited for its place still comes.</summary>
    [Fact]
    public void TooManyCutTheOldestShort()
    {
        for (int i = 0; i < 3; i++)
            messages.DisplayMessage($"{i}", position: new Vector3(0, 50 * i, 0), duration: 5);

        Assert.Equal(-1, messages.DisplayMessage("waits", position: Vector3.Zero, duration: 5));
        Assert.Equal(0, messages.DisplayMessage("new", position: new Vector3(0, 200, 0), duration: 5));
        Assert.Equal(["new", "1", "2"], Shown);
        messages.StopMessageDisplay(1);
        Assert.Equal(["new", "waits", "2"], Shown);
    }

    private IEnumerable<string> Shown => messages.labels.Where(label => label.plate.Object.Active).Select(label => label.label.Text);
}
