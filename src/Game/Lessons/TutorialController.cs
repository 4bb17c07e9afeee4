using GameStateRecording;
using Kerbline.Engine.Animation;
using Velmorin;
using Velmorin.Items;
using Velmorin.States;
using VirovovIror.States;

namespace VirovovIror.Tutorial;

/// <summary>
/// Leads the player through a lesson that has a state graph: it begins anew with each run, and whatever its steps have changed is as before
/// when it ends. Anyone may tell it what happened; without a lesson it does not listen.
/// </summary>
public class TutorialController : CoreModule
{
    private const string stateObjectName = "VirovovIror.TutorialState";

    /// <summary>Seconds in which it may still go to its last state.</summary>
    private const float farewell = 1;

    private TutorialConfigNode data = new();
    private GameManager? level;

    /// <summary>The running lesson; null outside of lessons.</summary>
    public StatePlayer? animator { get; private set; }

    /// <param name="triggerName">One of <see cref="TutorialTriggers"/>, or what an element of the level says.</param>
    public static void Tell(string triggerName)
    {
        if (GameStateRecorder.Instance is not { IsRewinding: true }) // there switches go back, and nobody has used them
            Core.GetModule<TutorialController>()?.SendTrigger(triggerName);
    }

    /// <summary>Nothing happens when the lesson never waits for that.</summary>
    public void SendTrigger(string triggerName)
    {
        if (animator is { IsReady: true } lesson && lesson.Knows(triggerName))
            lesson.Trigger(triggerName);
    }

    protected override void Initialize()
    {
        data = Core.Config.GetDeserializedContainer<TutorialConfigNode>(TutorialConfigNode.configKey);
        Core.States.ActiveStateChanged += HandleStateChange;
    }

    protected override void Deinitialize() => Core.States?.ActiveStateChanged -= HandleStateChange;

    /// <summary>A sub-state lies above the level, which goes on.</summary>
    private void HandleStateChange(IState? previous, IState? current)
    {
        if (previous is ISubState || current is ISubState)
            return;

        if (current?.Key != StateKeys.Gameplay)
        {
            End(isCleared: false);
            return;
        }

        if (GameManager.Instance is not { } running || running == level)
            return;

        level = running;
        running.LevelPreload += Clear;
        running.GameRestart += Clear;
        running.LevelLoaded += Begin;
        if (running is { IsLevelLoaded: true })
            Begin();
    }

    private void Begin()
    {
        if (animator == null && FindGraph() is { } graph)
        {
            var home = new SceneObject(stateObjectName);
            World.KeepAcrossLoads(home);
            var lesson = animator = home.Add<StatePlayer>(player => player.Graph = graph);
            var memory = home.Add<SettingsRecorder>();
            memory.Remember(() => lesson.State, lesson.Return); // after a rewind it waits for the same things again
            foreach (var step in Steps)
            {
                step.CacheData();
                step.KeepIn(memory);
            }
        }

        SendTrigger(TutorialTriggers.Reset);
    }

    private void Clear() => End(isCleared: true);

    private void End(bool isCleared)
    {
        if (animator is not { } lesson)
            return;

        if (isCleared)
            SendTrigger(TutorialTriggers.Clear);

        foreach (var step in Steps)
            step.DestroyData();

        World.Destroy(lesson.Object, farewell);
        animator = null;
    }

    private IEnumerable<TutorialBehaviour> Steps => animator!.Behaviours.OfType<TutorialBehaviour>();

    private StateGraph? FindGraph()
    {
        string? pack = GameplaySettings.MissionPack.Value?.PackName, mission = GameplaySettings.Mission.Value?.missionName;
        return data.items.Find(entry => entry.levelGroup == pack && entry.levelName == mission) is { } lesson
            ? Assets.Load<StateGraph>(lesson.stateMachine)
            : null;
    }
}
