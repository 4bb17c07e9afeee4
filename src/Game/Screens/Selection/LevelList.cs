using Velmorin.Hosting;
using Velmorin.UI;
using VirovovIror.Missions;
using VirovovIror.Scoring;

namespace VirovovIror.UI;

/// <summary>The missions of the chosen pack below its title.</summary>
public class LevelList : BaseLevelList<LevelButton>
{
    /// <summary>Title of the pack.</summary>
    public Label levelGroupName = null!;

    /// <summary>Those that stand for a mission now, in order.</summary>
    public IReadOnlyList<LevelButton> CurrentButtons { get; private set; } = [];

    public event Action? Filled;

    public override void Init()
    {
        if (GameplaySettings.MissionPack.Value is not { } pack)
            return;

        levelGroupName.SetText(pack.PackNameLocaleKey);
        if (pack.IsMultiplayer)
            return;

        base.Init();
        EachHandler.Call(Filled);
    }

    protected override void Destroyed()
    {
        GameplaySettings.MissionPack.ValueChanged -= HandlePackChange;
        GameplaySettings.Difficulty.ValueChanged -= HandleDifficulty;
        base.Destroyed();
    }

    protected override void InitList()
    {
        base.InitList();
        GameplaySettings.MissionPack.ValueChanged += HandlePackChange;
        GameplaySettings.Difficulty.ValueChanged += HandleDifficulty;
    }

    protected override IReadOnlyList<LevelButton> CreateElementsForList() => CurrentButtons = base.CreateElementsForList();

    protected override void CreateElement(Mission mission, LevelButton button, LevelScoreData data) => button.Show(mission, data);

    private void HandlePackChange(MissionPack? pack) => Init();

    /// <summary>Each has stars of its own.</summary>
    private void HandleDifficulty(string? difficulty) => Init();
}
