using Kerbline.Engine.Interface;
using Kerbline.Engine.Physics;
using Kerbline.Game.Tests.Scoring;
using Velmorin.Effects;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.UI;

namespace Kerbline.Game.Tests.Screens;

public class TurnWarning
{
    [Fact]
    public void WhoEntersTheLastPlaceTheWrongWayRoundIsToldAtOnceAndOnce()
    {
        using var run = new ScoredRun();
        run.Play();
        var messages = AddMessages();
        var place = new SceneObject("Place", run.Level.FinishMonitor!.Transform) { Tag = TagNames.TruckPlacement };
        place.Transform.Position = run.Car.Transform.Position + new Vector3(0, 0, 8);
        place.Transform.Angles = new Vector3(0, 180, 0);
        place.Add<BoxShape>(box => (box.Size, box.IsVolume) = (new Vector3(3, 3, 6), true));
        Assert.Equal(1, Enter());
        Assert.Equal(1, Enter()); // still the same one
        run.Levels.Host.StepSeconds(3);
        Assert.Empty(Shown(messages));
        Assert.Equal(1, Enter());

        run.Levels.Host.StepSeconds(5);
        place.Transform.Angles = default;
        Assert.Equal(0, Enter());
        Assert.Empty(run.Errors);

        int Enter()
        {
            run.Drive(4);
            run.Levels.Host.StepSeconds(0.8f);
            int shown = Shown(messages).Count();
            run.Drive(-4);
            run.Levels.Host.StepSeconds(0.8f);
            run.Drive(0);
            return shown;
        }
    }

    private static IEnumerable<MessageLabel> Shown(MessageDisplayManager messages) => messages.labels.Where(label => label.plate.Object.Active);

    private static MessageDisplayManager AddMessages()
    {
        var messages = new SceneObject("Sheet").Add<Sheet>().Object.GetOrAdd<Area>().Add<MessageDisplayManager>("Messages");
        var template = messages.Area.Add<MessageLabel>("Message");
        template.plate = template.Area.Add<PlateWidget>("Plate");
        template.label = template.plate.Area.Add<Label>("Text");
        template.effect = template.Object.Add<Effect>();
        template.Object.Active = false;
        (messages.label, messages.messageElementPool) = (template, 3);
        return messages;
    }
}
