using Garage;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;
using Velmorin;
using Velmorin.Events;
using Velmorin.Items;
using Velmorin.UI;
using VirovovIror.Levels;
using VirovovIror.Missions;
using VirovovIror.Scoring;
using VirovovIror.Vehicles;

namespace VirovovIror.UI;

/// <summary>One mission pack with its missions, of which one is chosen. Follows purchases, opened missions and the difficulty by itself.</summary>
public class MissionPackPanel : Behaviour
{
    /// <summary>Pays for one drive in a place that stays locked.</summary>
    internal const string TrialClip = "unlockLevel";

    private const int fewMissions = 6;

    private List<LevelButton> missionButtons = [];
    private GridLayout? missionsParent;
    private Vector2? roomForMissions;
    private bool _isInitialized;

    /// <summary>Over a pack that is not bought.</summary>
    public SceneObject lockedObject = null!;
    public SceneObject unlockedObject = null!;
    public SceneObject comingSoonObject = null!;

    /// <summary>In the colour of its kind of vehicle.</summary>
    public Label nameLabel = null!;
    public Label? packTypeLabel;

    /// <summary>Of a free drive. Stays beside the price while a clip pays for a try.</summary>
    public Button? driveButton;
    public DisplayStoreItemCurrencyCost? displayIAPCurrencyCost;

    /// <summary>Says with which rank the pack opens for nothing: {0}.</summary>
    public Label? rankLabel;
    public PictureWidget image = null!;
    public VehicleTypeSticker? vehicleTypeSticker;

    /// <summary>How many missions there are.</summary>
    public Label? countLabel;

    /// <summary>Stars won, and how many there are.</summary>
    public Label? starsLabel;

    /// <summary>Title and line of the chosen mission.</summary>
    public Label? missionLabel;
    public Label? missionLineLabel;

    /// <summary>The player's best in it; gone without one, and so is their sign.</summary>
    public SceneObject? bestSign;
    public Label? bestScoreLabel;
    public Label? bestTimeLabel;

    /// <summary>Name of the vehicle that it lends. Its row is gone when the player takes his own.</summary>
    public Label? lentLabel;

    /// <summary>Of up to six missions, and of more.</summary>
    public int fixedColumns = 3;
    public int fixedRows = 2;

    [KeyOf(KeyKind.Sound)]
    public string unlockSound = "mapUnlocked";

    /// <summary>Another mission is chosen, or another thing can be done with it.</summary>
    public event Action<MissionPackPanel>? OnMissionButtonSelected;

    [Copied(false)]
    public MissionPack? MissionPack { get; private set; }

    [Copied(false)]
    public LevelButton? selectedMissionButton { get; private set; }

    public bool isUnlocked => MissionPack is { IsLocked: false };

    /// <summary>Where keys begin: the chosen mission, or the way to get the pack. Asked before the window can be used.</summary>
    public SceneObject? FirstControl =>
        (driveButton == null ? selectedMissionButton.Alive()?.Object : (isUnlocked ? driveButton : unlockPackButton) is { Object.Active: true } way ? way.Object : null)
        ?? Object.GetAllInChildren<Control>().FirstOrDefault(control => control.CanBeUsed)?.Object;

    /// <summary>Buys the pack.</summary>
    public Button? unlockPackButton { get; private set; }

    /// <param name="pack">What is shown from now on.</param>
    /// <param name="color">Of its kind of vehicle.</param>
    /// <param name="sprite">Null: the picture stays.</param>
    public void Initialize(MissionPack pack, Color color, Picture? sprite)
    {
        PreInit();
        if (MissionPack != pack)
            Deselect();

        MissionPack = pack;
        Object.Name = pack.PackName;
        nameLabel.SetText(pack.PackNameLocaleKey);
        nameLabel.Color = color;
        if (pack.missionPackTypeLocaleKey != "")
            packTypeLabel?.SetText(pack.missionPackTypeLocaleKey);

        if (sprite != null)
            image.Picture = sprite;

        vehicleTypeSticker?.SetVehicleType(pack.VehicleTypeAllowed);
        countLabel?.Object.Active = !pack.IsComingSoon;
        countLabel?.SetParameters(LevelNumbers.Write(pack.Missions?.Length ?? 0));
        displayIAPCurrencyCost?.ItemID = pack.PackNameKey;
        rankLabel?.SetParameters(LevelNumbers.Write((int)Core.Store.GetItemCurrencyCost(pack.PackNameKey, TarvoStore.StoreKeys.Rank)));
        comingSoonObject.Active = pack.IsComingSoon;
        lockedObject.Active = !pack.IsComingSoon && !isUnlocked;
        unlockedObject.Active = !pack.IsComingSoon;
        ShowDriveButton();
        if (!pack.IsComingSoon)
            ShowMissions(pack);
    }

    /// <summary>The same pack with new results.</summary>
    public void Refresh()
    {
        if (MissionPack is { } pack)
            Initialize(pack, nameLabel.Color, null);
    }

    public void SelectMissionButton(LevelButton button)
    {
        if (!isUnlocked)
            return;

        Select(button);
        OnMissionButtonSelected?.Invoke(this);
    }

    /// <summary>The mark of the chosen mission; only the panel that the player uses shows it.</summary>
    public void ShowSelection(bool shown) => selectedMissionButton.Alive()?.selected.Object.Active = shown;

    /// <summary>For layouts with a button for the whole pack.</summary>
    [Callable]
    public void OnButtonClick()
    {
        if (MissionPack is { } pack)
            PackChoice.Press(pack, unlockSound);
    }

    [Callable]
    public void OnButtonClickFreeRoam()
    {
        if (MissionPack is { } pack)
            PackChoice.DriveFreely(pack);
    }

    protected override void Created()
    {
        PreInit();
        Core.Store.ItemPurchaseSuccess += HandlePurchase;
        GameplaySettings.Difficulty.ValueChanged += HandleDifficulty;
        LevelScoreDataManager.Instance.LevelUnlocked += HandleLevelUnlocked;
        LevelScoreDataManager.Instance.AllLevelsUnlocked += RefreshSelected;
        Core.Adverts.Videos.AvailabilityChanged += HandleClip;
    }

    protected override void Destroyed()
    {
        Core.Store?.ItemPurchaseSuccess -= HandlePurchase;
        if (Core.Data != null)
            GameplaySettings.Difficulty.ValueChanged -= HandleDifficulty;

        LevelScoreDataManager.Instance.LevelUnlocked -= HandleLevelUnlocked;
        LevelScoreDataManager.Instance.AllLevelsUnlocked -= RefreshSelected;
        Core.Adverts?.Videos.AvailabilityChanged -= HandleClip;
    }

    private void PreInit()
    {
        if (_isInitialized)
            return;

        _isInitialized = true;
        missionsParent = Object.GetInChildren<GridLayout>(inactiveToo: true);
        missionButtons = [.. missionsParent?.Object.GetAllInChildren<LevelButton>(inactiveToo: true) ?? []];
        foreach (var button in missionButtons)
            button.OnButtonClicked += SelectMissionButton;

        unlockPackButton = lockedObject.GetInChildren<Button>(inactiveToo: true);
    }

    private void ShowMissions(MissionPack pack)
    {
        GameplaySettings.Difficulty.Value ??= ItemsGroup<Difficulty>.DefaultID;
        var missions = pack.Missions ?? [];
        var scores = LevelScoreDataManager.Instance.LoadScoresForMissionPack(pack.PackName, GameplaySettings.Difficulty.Value ?? "");
        for (int i = 0; i < missionButtons.Count; i++)
        {
            var button = missionButtons[i];
            button.Object.Active = i < missions.Length;
            button.selected.Object.Active = false;
            if (i >= missions.Length)
                continue;

            button.Show(missions[i], scores.ElementAtOrDefault(i) ?? new LevelScoreData());
            Mark(button);
        }

        starsLabel?.SetParameters(
            LevelNumbers.Write(scores.Take(missions.Length).Sum(score => score.StarCount)), LevelNumbers.Write(3 * missions.Length));
        bool areFew = missions.Length <= fewMissions;
        missionsParent?.Columns = areFew ? fixedColumns : 0;
        missionsParent?.Rows = areFew ? 0 : fixedRows;
        if (!areFew)
            Fit(missions.Length);

        // A free drive can be tried in a locked place, too.
        if ((isUnlocked || pack.IsFreeRoam) && (selectedMissionButton ?? ChooseFirst(missions.Length)) is { } chosen)
            Select(chosen);

        ShowSelection(false);
    }

    /// <summary>More missions than have room become smaller together, in as many rows as leave them largest.</summary>
    private void Fit(int count)
    {
        const int mostRows = 5;
        if (missionsParent is not { } grid)
            return;

        var area = grid.Object.Get<Area>()!;
        roomForMissions ??= area.ExtraSize;
        Vector2 room = roomForMissions.Value, gaps = new(grid.Gap, grid.RowGap);
        int rows = Enumerable.Range(fixedRows, mostRows - fixedRows + 1).MaxBy(ScaleIn);
        float scale = ScaleIn(rows);
        grid.Rows = rows;
        area.ExtraSize = room / scale;
        area.Transform.LocalScale = new Vector3(scale, scale, 1);

        float ScaleIn(int rows)
        {
            var share = room / (new Vector2((count + rows - 1) / rows, rows) * (grid.CellSize + gaps) - gaps);
            return MathF.Min(1, MathF.Min(share.X, share.Y));
        }
    }

    /// <summary>A pack that is not owned has one lock for all its missions.</summary>
    private void Mark(LevelButton button)
    {
        bool isLocked = isUnlocked && button.State == LevelState.Locked;
        button.inactiveState?.Active = !isUnlocked;
        button.lockedState.Active = isLocked;
        button.openState?.Active = !isLocked;
    }

    /// <summary>The first open one without a star, else one that can still be done better.</summary>
    private LevelButton? ChooseFirst(int count)
    {
        var shown = missionButtons.Take(count).ToList();
        return shown.Find(button => button is { State: not LevelState.Locked, StarCount: 0 })
            ?? shown.Find(button => button.State != LevelState.Gold)
            ?? shown.LastOrDefault();
    }

    private void Select(LevelButton button)
    {
        ShowSelection(false);
        selectedMissionButton = button;
        ShowSelection(true);
        missionLabel?.SetText(button.Mission?.missionNameLocaleKey ?? "");
        missionLineLabel?.SetText(isUnlocked ? button.Mission?.missionLineLocaleKey ?? "" : ""); // the price stands there
        ShowBest(button.Score, button.Time);
        ShowLent(button.Mission is { ForceVehicleId: true } lending ? lending.ForcedVehicleId : null);
    }

    private void ShowBest(int points, float seconds)
    {
        LevelButton.ShowScore(bestScoreLabel, points);
        LevelButton.ShowTime(bestTimeLabel, seconds);
        bestSign?.Active = points != 0 || seconds != 0;
    }

    private void ShowLent(string? vehicle)
    {
        var item = ItemsGroup<VehicleInfo>.GetItem(vehicle) is { } lent ? Core.Store.GetStoreItem(lent.vehicleStoreItemKey) : null;
        lentLabel?.SetText(item?.ItemNameLocaleKey ?? "");
        lentLabel?.Transform.Parent!.Object.Active = item != null;
    }

    /// <summary>The next time it is filled, it chooses anew.</summary>
    public void Deselect()
    {
        ShowSelection(false);
        selectedMissionButton = null;
        missionLabel?.SetText("");
        missionLineLabel?.SetText("");
        ShowBest(0, 0);
        ShowLent(null);
    }

    private void ShowDriveButton()
    {
        driveButton?.Object.Active = isUnlocked || Core.Adverts.Videos.IsAvailable(TrialClip);
        driveButton?.Object.GetInChildren<Label>(inactiveToo: true)?.SetText(isUnlocked ? "driveLabel" : "TryforFree");
    }

    private void HandleClip(string place, bool isAvailable)
    {
        if (place == TrialClip)
            ShowDriveButton();
    }

    private void HandleDifficulty(string? difficulty) => RefreshSelected();

    private void HandleLevelUnlocked(string levelGroup, string difficulty, string vehicle, int index)
    {
        if (levelGroup == MissionPack?.PackName)
            RefreshSelected();
    }

    private void HandlePurchase(string item)
    {
        if (item == MissionPack?.PackNameKey)
            RefreshSelected();
    }

    private void RefreshSelected()
    {
        Refresh();
        ShowSelection(true);
        OnMissionButtonSelected?.Invoke(this);
    }
}
