using Kerbline.Engine.Interface;
using Velmorin.Items;
using Velmorin.UI;
using VirovovIror.GameConfiguration;
using VirovovIror.Levels;
using VirovovIror.Missions;
using VirovovIror.Scoring;
using VirovovIror.States;
using VirovovIror.Vehicles;

namespace VirovovIror.UI;

/// <summary>A mission with the player's result, beside a button. Lists and panels fill it.</summary>
public class LevelButton : Behaviour, ILevelButton
{
    private static readonly Color tooSmall = new(0.3f, 0.3f, 0.3f);

    private Button? button;
    private LevelState state;
    private string levelName = "";
    private int starCount;

    /// <summary>The picture of one star, of two, of three.</summary>
    public List<SceneObject?> stars = [null, null, null];

    /// <summary>Locked, open, won with three stars.</summary>
    public List<Widget?> backGrounds = [null, null, null];
    public SceneObject lockedState = null!;

    /// <summary>There while it is not locked.</summary>
    public SceneObject? openState;

    /// <summary>Open, and never won.</summary>
    public SceneObject? newMark;

    /// <summary>Says after which one it opens: {0}.</summary>
    public Label? levelBefore;

    /// <summary>Over missions of a pack that the player does not own.</summary>
    public SceneObject? inactiveState;
    public Label levelNumber = null!;
    public Label? levelNumberSmall;
    public Label? levelTime;

    /// <summary>Title of the mission.</summary>
    public Label? missionTitle;

    /// <summary>Marks the chosen one; panels and windows show it.</summary>
    public Widget selected = null!;

    /// <summary>A <see cref="VehicleInfo.VehicleType"/>.</summary>
    public int vehicleType;

    /// <summary>The player has pressed it.</summary>
    public event Action<LevelButton>? OnButtonClicked;

    /// <summary>The number in the level's name; -1 without one.</summary>
    public int LevelID { get; private set; } = -1;

    [Copied(false)]
    public Mission? Mission
    {
        get;
        set
        {
            field = value;
            missionTitle?.SetText(value?.missionNameLocaleKey ?? "");
        }
    }

    public LevelState State
    {
        get => state;
        set
        {
            state = value;
            SetLevelData();
        }
    }

    public string LevelName
    {
        get => levelName;
        set
        {
            levelName = value;
            LevelID = LevelNumbers.Find(value) ?? -1;
            string shown = LevelID < 0 ? value : LevelNumbers.Write(LevelID);
            levelNumber.SetTextDirectly(shown);
            levelNumberSmall?.SetTextDirectly(shown);
            levelBefore?.SetParameters(LevelNumbers.Write(LevelID - 1));
        }
    }

    /// <summary>Best one, in seconds; 0: none.</summary>
    public float Time
    {
        get;
        set
        {
            field = value;
            ShowTime(levelTime, value);
        }
    }

    /// <summary>Best one; 0: none.</summary>
    public int Score { get; set; }

    public int StarCount
    {
        get => starCount;
        set
        {
            starCount = value;
            SetStarCount(value);
        }
    }

    /// <summary>Which vehicle a level of the chosen pack is played with: its own, that of the pack, or the given one.</summary>
    public static string? GetVehicleType(string levelName, string? defaultVehicleType)
    {
        var mode = GameConfigDataManager.Instance.LoadGameModeConfig(GameplaySettings.MissionPack.Value?.PackName);
        return new[] { mode?.Level(levelName)?.VehicleType, mode?.VehicleType }.FirstOrDefault(ItemsGroup<VehicleInfo>.ContainsItem)
            ?? defaultVehicleType;
    }

    /// <summary>Fills it with a mission and what the player has reached in it.</summary>
    public void Show(Mission mission, LevelScoreData result)
    {
        (Mission, LevelName, StarCount) = (mission, mission.missionName, result.StarCount);
        (State, Score, Time) = (result.LevelState, result.ScoreBest, result.TimeBest);
    }

    /// <summary>Without storing it.</summary>
    public void SetStarCount(int value)
    {
        for (int i = 0; i < stars.Count; i++)
            stars[i]?.Active = i == value - 1;
    }

    public void SetLevelData()
    {
        for (int i = 0; i < backGrounds.Count; i++)
            backGrounds[i]?.Object.Active = i == (int)state;

        lockedState.Active = state == LevelState.Locked;
        openState?.Active = state != LevelState.Locked;
        newMark?.Active = state != LevelState.Locked && starCount == 0;
        if (state == LevelState.Locked)
            SetStarCount(0);
    }

    public void SetVehicleType(int vehicle) => vehicleType = vehicle;

    /// <summary>Greys missions for smaller vehicles than this one.</summary>
    public void UpdateVehicleType(string currentVehicle)
    {
        if (ItemsGroup<VehicleInfo>.GetItem(currentVehicle) is not { } vehicle)
            return;

        foreach (var ground in backGrounds)
            ground?.Color = vehicleType < (int)vehicle.vehicleType ? tooSmall : Color.White;
    }

    public void LoadLevel()
    {
        if (Mission is not { } mission)
            return;

        GameplaySettings.SceneryName.Value = mission.sceneryName;
        GameplaySettings.Mission.Value = mission;
        AdShow.AdLoadMission();
        if (mission.ForceVehicleId)
            GameplaySettings.VehicleId.Value = mission.ForcedVehicleId;

        PropertyKeys.LevelStartCause.Value = Core.States.CurrentState.Key == StateKeys.Menu ? "menu" : "levelList";
        LevelLoader.LoadLevel();
    }

    protected override void Created()
    {
        button = Object.Get<Button>();
        button?.Click += Tell;
    }

    protected override void Destroyed() => button.Alive()?.Click -= Tell;

    /// <summary>A label for a best time; 0 leaves it away.</summary>
    internal static void ShowTime(Label? label, float seconds) => ShowValue(label, seconds == 0 ? null : TextUtils.TimeFormater(seconds));

    /// <summary>A label for best points; 0 leaves it away.</summary>
    internal static void ShowScore(Label? label, int points) => ShowValue(label, points == 0 ? null : TextUtils.IntFormater(points));

    private static void ShowValue(Label? label, string? text)
    {
        label?.Object.Active = text != null;
        label?.SetTextDirectly(text ?? "");
    }

    private void Tell(Button pressed) => OnButtonClicked?.Invoke(this);
}
