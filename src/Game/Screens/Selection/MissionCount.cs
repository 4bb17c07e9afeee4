using PluginAgents;
using VirovovIror.Missions;

namespace VirovovIror.UI;

/// <summary>Keeps a label at how many missions the player has passed, and of how many.</summary>
public abstract class MissionCount : Behaviour
{
    /// <summary>Takes both numbers as {0} and {1}; one without a text of its own shows "9/24".</summary>
    public Label title = null!;

    protected abstract IEnumerable<MissionPack> Packs { get; }

    /// <summary>Missions that were counted last, passed or not.</summary>
    protected int All { get; private set; }

    public virtual void Refresh()
    {
        string difficulty = GameplaySettings.Difficulty.Value ?? "";
        var results = Packs.SelectMany(pack => LevelScoreDataManager.Instance.LoadScoresForMissionPack(pack.PackName, difficulty)
            .Where((_, place) => Counts(pack, place))).ToList();
        All = results.Count;
        string[] numbers =
        [
            LevelNumbers.Write(results.Count(result => result is { LevelState: not LevelState.Locked, StarCount: > 0 })),
            LevelNumbers.Write(All)
        ];
        if (title.LocaleKey == "")
            title.SetTextDirectly($"{numbers[0]}/{numbers[1]}");
        else
            title.SetParameters(numbers);
    }

    /// <param name="pack">One of the packs.</param>
    /// <param name="place">Of the mission in it.</param>
    protected virtual bool Counts(MissionPack pack, int place) => true;

    protected override void Created()
    {
        Listen(() => GameplaySettings.MissionPack.ValueChanged += HandleChoice, () => GameplaySettings.MissionPack.ValueChanged -= HandleChoice);
        Listen(() => GameplaySettings.Difficulty.ValueChanged += HandleChoice, () => GameplaySettings.Difficulty.ValueChanged -= HandleChoice);
        Listen(() => CloudSave.LoadCompleteHandler += Refresh, () => CloudSave.LoadCompleteHandler -= Refresh);
        if (GameManager.Instance is { } level)
            Listen(() => level.GameFinished += Refresh, () => level.GameFinished -= Refresh);
    }

    protected override void Switched(bool on)
    {
        if (on)
            Refresh();
    }

    private void HandleChoice<T>(T choice) => Refresh();
}
