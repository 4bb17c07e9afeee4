using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using Velmorin.UI.DefinedWindows;
using VirovovIror;

namespace Kerbline.Content.Screens;

/// <summary>Takes its words from the mission that was chosen, and another tip each time.</summary>
public sealed class GameLoadingWindow : LoadingWindow
{
    private const int tips = 13;
    private const float fillingSpeed = 1.5f; // of the bar, a second

    private int shownPercent = -1;

    public Label mission = null!;
    public Label title = null!;
    public Label line = null!;
    public Label tip = null!;
    public Label percent = null!;
    public ProgressBar bar = null!;
    public PictureWidget car = null!;

    protected override void OnWillShow()
    {
        LoadingProgress = bar.Share = 0;
        tip.SetText($"loadingTip{Chance.Game.Range(1, tips + 1):00}");
        if (Core.States.IsSwitchingState || GameplaySettings.Mission.Value is not { } next || GameplaySettings.MissionPack.Value is not { } pack)
        {
            Tell(null, null, null, null); // on the way back to the menu
            return;
        }

        Tell(pack.IsTutorial ? "tutorialNumberFormatLabel" : "lessonNumberFormatLabel", next.missionNameLocaleKey, next.missionLineLocaleKey,
            next.ForceVehicleId ? next.ForcedVehicleId : GameplaySettings.VehicleId.Value);
        mission.SetParameters($"{pack.GetMissionIndex(next.missionName) + 1}");
    }

    /// <summary>What is not known is left out.</summary>
    internal void Tell(string? numberKey, string? titleKey, string? lineKey, string? vehicle)
    {
        Show(mission, numberKey);
        Show(title, titleKey);
        Show(line, lineKey);
        car.Picture = vehicle == null ? null : VehiclePictures.Of(vehicle, VehicleSide.Behind);
    }

    protected override void Frame()
    {
        bar.Share = Maths.MoveTowards(bar.Share, LoadingProgress, fillingSpeed * Clock.RealDelta);
        int now = (int)MathF.Round(bar.Share * 100);
        if (now == shownPercent)
            return;

        shownPercent = now;
        Span<char> text = stackalloc char[8];
        text.TryWrite($"{now} %", out int length);
        percent.SetText(text[..length]);
    }

    private static void Show(Label label, string? key)
    {
        label.Object.Active = !string.IsNullOrEmpty(key);
        if (label.Object.Active)
            label.SetText(key!);
    }
}
