using Velmorin.Events;

namespace Kerbline.Framework.Tests.Events;

public sealed class Actions : IDisposable
{
    private readonly FrameworkRun run = new(classes: [typeof(Commands), typeof(Target)]);

    public void Dispose() => run.Dispose();

    [Fact]
    public void ActionsCallWhatIsOfferedWithTheirOwnOrTheEventsValue()
    {
        var target = new SceneObject("Target").Add<Target>();
        var pressed = new Event<float>
        {
            actions =
            [
                Action(typeof(Commands), "Set", ParameterType.EventDefined),
                Action(typeof(Commands), "Set", ParameterType.Float, parameter => parameter.floatParameter = 0.5f),
                Action(typeof(Target), "Hear", ParameterType.String, parameter => parameter.stringParameter = "knock"),
                Action(typeof(Commands), "Hidden", ParameterType.Void),
                Action(typeof(Commands), "Set", ParameterType.Void),
                new EventAction { classType = "System.IO.File", classMethod = "Delete", parameterType = ParameterType.String },
            ],
        };
        pressed.actions[2].actionComponent = target;
        pressed.Initialize();
        pressed.Initialize();

        Commands.Heard.Value.Clear();
        pressed.Execute(2);
        Assert.Equal([2, 0.5f], Commands.Heard.Value);
        Assert.Equal("knock", target.Heard);
        Assert.Equal(4, run.Errors.Count); // for two of them, twice; a class that nobody knows is a warning
    }

    private static EventAction Action(Type owner, string method, ParameterType kind, Action<EventActionParameters>? fill = null)
    {
        var action = new EventAction { classType = owner.FullName!, classMethod = method, parameterType = kind };
        fill?.Invoke(action.parameters);
        return action;
    }

    public static class Commands
    {
        public static readonly PerRun<List<float>> Heard = new(() => []);

        [EventMethod]
        public static void Set(float value) => Heard.Value.Add(value);

        public static void Hidden() => Heard.Value.Add(-1);
    }

    public sealed class Target : Behaviour
    {
        public string Heard { get; private set; } = "";

        [Callable]
        public void Hear(string what) => Heard = what;
    }
}
