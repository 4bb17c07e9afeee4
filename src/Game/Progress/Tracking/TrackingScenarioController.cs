using System.Globalization;
using Velmorin;
using Velmorin.Data.Preferences;

namespace VirovovIror;

/// <summary>How far a new player has come: each step is remembered and reported once, together with all that he reached before.</summary>
public class TrackingScenarioController : CoreModule
{
    /// <summary>The steps; numbers are the bits in which they are saved.</summary>
    public enum ParameterType
    {
        START = 0,
        TUTORIAL = 1,
        THREE_LEVELS_COMPLETED = 2,
        MULTIPLAYER_ENTER = 3,
        MULTIPLAYER_PLAY = 4,
    }

    private const string paramName = "STEPS", eventName = "SCENARIO_1", event2Name = "SCENARIO_1_REMOVED";

    private readonly Dictionary<string, string> parameters = [];
    private SmartProperty<int> flags = null!;

    /// <summary>For those who know no module: nothing happens before the modules stand.</summary>
    public static void Reach(ParameterType step) => Core.GetModule<TrackingScenarioController>()?.SetFlag(step);

    public bool IsFlagSet(ParameterType param) => (flags.Value & 1 << (int)param) != 0;

    public void SetFlag(ParameterType param)
    {
        if (IsFlagSet(param))
            return;

        if (param != ParameterType.START)
            SendRemovedEvent();

        flags.Value |= 1 << (int)param;
        SendEvent();
    }

    /// <summary>The player is now here.</summary>
    public void SendEvent() => Send(eventName);

    /// <summary>He is no longer where he was.</summary>
    public void SendRemovedEvent() => Send(event2Name);

    protected override void Initialize()
    {
        flags = Core.Data.GetProperty("SCENARIO_FLAGS", 0, Persistence.CloudName);
        parameters[paramName] = "0";
    }

    protected override void Deinitialize() { }

    private void Send(string name)
    {
        parameters[paramName] = flags.Value.ToString(CultureInfo.InvariantCulture);
        Core.Plugins.Tracking.LogEvent(name, new Dictionary<string, string>(parameters));
    }
}
