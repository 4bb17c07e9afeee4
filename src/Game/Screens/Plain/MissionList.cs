using Garage;
using VirovovIror.GameConfiguration;
using VirovovIror.Gameplay;
using VirovovIror.Missions;
using VirovovIror.Scoring;

namespace VirovovIror.UI;

/// <summary>Missions with what they still pay. Pages follow the vehicles: it opens at that of the garage.</summary>
public class MissionList : BaseLevelList<MissionButton>
{
    private GameManager? level;

    /// <summary>One picture for each page, if any.</summary>
    public List<SceneObject?> images = [];

    /// <summary>Page to open.</summary>
    [Copied(false)]
    public int currentActiveElement { get; private set; } = -1;

    public void Refresh()
    {
        SetCurrentElement();
        SetActiveElement();
    }

    protected override void Started()
    {
        SetCurrentElement();
        base.Started();
        level = GameManager.Instance;
        level?.GameFinished += Refresh;
        level?.GameRestart += Refresh;
    }

    protected override void Destroyed()
    {
        level.Alive()?.GameFinished -= Refresh;
        level.Alive()?.GameRestart -= Refresh;
        base.Destroyed();
    }

    /// <summary>The last page where there are fewer than vehicles.</summary>
    protected override void SetActiveElement() =>
        scrollRectSnap.SetCurrentElement(Math.Clamp(currentActiveElement, 0, Math.Max(scrollRectSnap.Elements.Count - 1, 0)));

    protected override IReadOnlyList<MissionButton> CreateElementsForList()
    {
        var filled = base.CreateElementsForList();
        if (filled.Count == 0)
        {
            Log.Error("No missions found");
            return filled;
        }

        int pages = elementsPerPage > 0 ? (PoolSize + elementsPerPage - 1) / elementsPerPage : 1;
        for (int page = 0; page < pages && images.Count >= pages; page++)
        {
            if (images[page] is not { } image || filled.ElementAtOrDefault(page * elementsPerPage) is not { } first)
                continue;

            image.Transform.SetParent(first.Transform, keepWorldPlace: false);
            image.Transform.LocalPosition = Vector3.Zero;
        }

        return filled;
    }

    protected override void CreateElement(Mission mission, MissionButton button, LevelScoreData data)
    {
        string name = mission.missionName;
        (button.State, button.LevelName, button.Score) = (data.LevelState, name, data.ScoreBest);
        (button.StarCount, button.Time) = (data.StarCount, data.TimeBest);
        button.Object.Name = name;
        int reward = Parameter(name, MissionConfigurationParameters.Reward, mission.GoldReward);
        button.DescriptionKey = Parameter(name, MissionConfigurationParameters.Description, mission.missionNameLocaleKey);
        button.Reward = AddCurrencyRewardAtEndOfGame.LeftOf(reward, data.StarCount);
        button.Distance = Parameter(name, MissionConfigurationParameters.Distance, 0f);
    }

    private void SetCurrentElement() => currentActiveElement =
        ShowCurrencyPopupAtEndScreen.VehicleTypesOrder.ToList().IndexOf(GarageConfigDataManager.Instance.Config.CurrentVehicleType ?? "");

    private static T Parameter<T>(string level, string name, T usual) =>
        GameConfigDataManager.Instance.Config.TryGetCustomParameter(GameplaySettings.MissionPack.Value?.PackName ?? "", level, name, out object? value)
            && value is T known ? known : usual;
}
