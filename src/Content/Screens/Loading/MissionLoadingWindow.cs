using Kerbline.Content.Screens.Kit;
using Velmorin.UI;
using Velmorin.UI.DefinedWindows;
using VirovovIror;
using VirovovIror.States;

namespace Kerbline.Content.Screens.Loading;

/// <summary>Names the mission that comes. On the way to the menu it only waits.</summary>
public sealed class MissionLoadingWindow : LoadingWindow
{
    private const float followTime = 0.25f; // seconds
    private const float stateShare = 0.2f; // of the bar, before the scenery begins to stand

    private float speed;

    public Label number = null!;
    public Label title = null!;
    public Label line = null!;
    public SceneObject tip = null!;
    public ProgressBar bar = null!;

    protected override void OnWillShow()
    {
        LoadingProgress = bar.Share = speed = 0;
        var (pack, mission) = (GameplaySettings.MissionPack.Value, GameplaySettings.Mission.Value);
        bool isToMission = pack != null && mission != null && Core.States.Active.Key is StateKeys.Menu or StateKeys.Gameplay && !IsWayBack;
        number.Object.Active = title.Object.Active = line.Object.Active = tip.Active = isToMission;
        if (!isToMission)
            return;

        number.SetText(pack!.IsTutorial ? "tutorialNumberFormatLabel" : "lessonNumberFormatLabel", $"{pack.GetMissionIndex(mission!.missionName) + 1}");
        title.SetText(mission.missionNameLocaleKey);
        line.SetText(mission.missionLineLocaleKey);
    }

    /// <summary>Never backwards, and never quite full: the window goes when all stands.</summary>
    protected override void Frame()
    {
        float share = stateShare * Core.States.Progress + (1 - stateShare) * LoadingProgress;
        bar.Share = Maths.Follow(bar.Share, Math.Max(bar.Share, Math.Min(share, 0.98f)), ref speed, followTime, Clock.RealDelta);
    }

    /// <summary>A state is being left, and it is not for a level.</summary>
    private static bool IsWayBack => Core.States.IsSwitchingState;
}
