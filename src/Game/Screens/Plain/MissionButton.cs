using System.Globalization;
using Garage;
using Velmorin.UI;
using VirovovIror.Levels;
using VirovovIror.Scoring;

namespace VirovovIror.UI;

/// <summary>
/// A mission with the player's result, and what it still pays. Starts it; a locked one offers the vehicle that it needs.
/// </summary>
public class MissionButton : Behaviour, ILevelButton
{
    private Button? button;
    private string? previousGarageVehicle;

    /// <summary>The picture of one star, of two, of three.</summary>
    public List<SceneObject?> stars = [null, null, null];

    /// <summary>Locked, open, won with three stars.</summary>
    public List<SceneObject?> stateParent = [null, null, null];

    /// <summary>In the place of the reward when there is none left.</summary>
    public SceneObject? tick;
    public Label levelNumber = null!;
    public Label? levelScore;
    public Label? levelTime;
    public Label? description;
    public Label? distance;
    public Label? reward;

    [Copied(false)]
    public LevelState State
    {
        get;
        set
        {
            field = value;
            SetLevelData();
        }
    }

    [Copied(false)]
    public string LevelName
    {
        get;
        set
        {
            field = value;
            levelNumber.SetTextDirectly(LevelNumbers.Find(value) is { } number ? LevelNumbers.Write(number) : value);
        }
    } = "";

    [Copied(false)]
    public int Score
    {
        get;
        set
        {
            field = value;
            Show(levelScore, value == 0 ? null : TextUtils.IntFormater(value));
        }
    }

    [Copied(false)]
    public int StarCount
    {
        get;
        set
        {
            field = value;
            SetStarCount(State == LevelState.Locked ? 0 : value);
        }
    }

    /// <summary>Best one, in seconds; 0: none.</summary>
    public float Time { set => Show(levelTime, value == 0 ? null : TextUtils.TimeFormater(value)); }

    /// <summary>Empty: none.</summary>
    public string? DescriptionKey
    {
        set
        {
            description?.Object.Active = !string.IsNullOrEmpty(value);
            if (!string.IsNullOrEmpty(value))
                description?.SetText(value);
        }
    }

    /// <summary>Coins; 0: nothing is left to earn.</summary>
    public int Reward
    {
        set
        {
            Show(reward, value > 0 ? TextUtils.IntFormater(value) : null);
            tick?.Active = value <= 0;
        }
    }

    public float Distance { set => Show(distance, value.ToString("F2", CultureInfo.InvariantCulture)); }

    /// <summary>Without storing it.</summary>
    public void SetStarCount(int value)
    {
        for (int i = 0; i < stars.Count; i++)
            stars[i]?.Active = i == value - 1;
    }

    public void DisableStates() => stateParent.ForEach(state => state?.Active = false);

    public void SetLevelData()
    {
        DisableStates();
        stateParent.ElementAtOrDefault((int)State)?.Active = true;
        if (State == LevelState.Locked)
            SetStarCount(0);
    }

    /// <summary>This very mission, whatever was chosen before.</summary>
    public void LoadLevel()
    {
        if (GameplaySettings.MissionPack.Value is { } pack && GameplaySettings.Choose(pack.PackName, LevelName))
            LevelLoader.LoadLevel();
    }

    protected override void Created()
    {
        button = Object.Get<Button>();
        button?.Click += HandleClick;
    }

    protected override void Destroyed()
    {
        button.Alive()?.Click -= HandleClick;
        Listen(false);
    }

    private void HandleClick(Button pressed)
    {
        if (State != LevelState.Locked)
        {
            LoadLevel();
            return;
        }

        if (LevelButton.GetVehicleType(LevelName, null) is not { } vehicle)
            return;

        previousGarageVehicle = GarageConfigDataManager.Instance.Config.CurrentVehicleType;
        Listen(true);
        CurrencyMenus.OpenCommon(vehicle);
    }

    private void Listen(bool on)
    {
        CurrencyMenus.SpecificGarageVehicleBought -= HandleBought;
        CurrencyMenus.NothingBought -= HandleNothingBought;
        if (!on)
            return;

        CurrencyMenus.SpecificGarageVehicleBought += HandleBought;
        CurrencyMenus.NothingBought += HandleNothingBought;
    }

    private void HandleBought()
    {
        Listen(false);
        previousGarageVehicle = null;
    }

    /// <summary>The garage goes on showing what it showed before.</summary>
    private void HandleNothingBought()
    {
        Listen(false);
        GarageConfigDataManager.Instance.Config.CurrentVehicleType = previousGarageVehicle;
        previousGarageVehicle = null;
    }

    private static void Show(Label? label, string? text)
    {
        label?.Object.Active = text != null;
        label?.SetTextDirectly(text ?? "");
    }
}
