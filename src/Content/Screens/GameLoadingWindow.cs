using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using PluginAgents.TarvoAsyncMultiplayer;
using Velmorin.UI;
using Velmorin.UI.DefinedWindows;
using VirovovIror;
using VirovovIror.Gameplay;

namespace Kerbline.Content.Screens;

/// <summary>Takes its words from the mission that was chosen, and another tip each time.</summary>
public sealed class GameLoadingWindow : LoadingWindow
{
    // The game tells how far it is only now and then, so the bar goes ahead by itself, slower and slower. Seconds for two thirds of the rest.
    private const float usualPace = 3;
    private const float hurriedPace = 0.5f;

    /// <summary>What the scenery, whose progress is known, takes of the whole.</summary>
    private const float sceneryPart = 0.6f;

    /// <summary>Where it waits for the level.</summary>
    private const float nearlyFull = 0.98f;

    private int shownPercent = -1;

    public ElementGroup front = null!;

    public Label mission = null!;
    public Label title = null!;
    public Label line = null!;
    public Label percent = null!;
    public ProgressBar bar = null!;
    public PictureWidget car = null!;

    protected override void OnWillShow()
    {
        LoadingProgress = bar.Share = 0;
        front.Opacity = 1;
        bool isOver = TarvoAsyncMultiplayerManager.IsChallengeRunning
            && GameManager.Instance is { GameState: GameState.EndGameAnimation or GameState.EndGameScreen or GameState.EndGameStory };
        if (isOver || Core.States.IsSwitchingState || GameplaySettings.Mission.Value is not { } next || GameplaySettings.MissionPack.Value is not { } pack)
        {
            Tell(null, null, null, null); // on the way back to the menu
            return;
        }

        if (pack.IsMultiplayer)
        {
            Tell("menuTogether", pack.PackNameLocaleKey, "togetherWhat", GameplaySettings.VehicleId.Value);
            return;
        }

        if (pack.IsFreeRoam)
        {
            Tell("menuFree", pack.PackNameLocaleKey, next.missionLineLocaleKey, GameplaySettings.VehicleId.Value);
            return;
        }

        Tell(pack.IsTutorial ? "tutorialNumberFormatLabel" : "lessonNumberFormatLabel", next.missionNameLocaleKey, next.missionLineLocaleKey,
            next.ForceVehicleId ? next.ForcedVehicleId : GameplaySettings.VehicleId.Value);
        mission.SetParameters($"{pack.GetMissionIndex(next.missionName) + 1}");
    }

    /// <summary>Words and bar go at once: they would lie over the instruments while the picture fades.</summary>
    protected override void OnWillHide() => front.Opacity = 0;

    /// <summary>What is not known is left out.</summary>
    internal void Tell(string? numberKey, string? titleKey, string? lineKey, string? vehicle)
    {
        Show(mission, numberKey);
        Show(title, titleKey);
        Show(line, lineKey);
        car.Picture = vehicle == null ? null : VehiclePictures.OfOwn(vehicle, VehicleSide.Behind);
    }

    protected override void Frame()
    {
        bool isBehind = IsHiding || bar.Share < LoadingProgress * sceneryPart;
        float rest = (IsHiding ? 1 : nearlyFull) - bar.Share;
        bar.Share += rest * (1 - MathF.Exp(-Clock.RealDelta / (isBehind ? hurriedPace : usualPace)));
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
