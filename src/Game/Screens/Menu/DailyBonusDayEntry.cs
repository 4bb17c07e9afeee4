using Kerbline.Engine.Interface;
using Velmorin.Items;
using Velmorin.UI;
using VirovovIror.Vehicles;

namespace VirovovIror.UI.Menu;

/// <summary>A day on the ladder of the daily bonus: taken, to be taken now, or still to come.</summary>
public class DailyBonusDayEntry : Behaviour
{
    public Label coins = null!;

    /// <summary>The number, while it is not today.</summary>
    public Label dayLabel = null!;
    public SceneObject todayLabel = null!;
    public SceneObject coinsObject = null!;
    public SceneObject carObject = null!;
    public PictureWidget carPicture = null!;
    public SceneObject collected = null!;
    public SceneObject collect = null!;
    public SceneObject pending = null!;

    [Copied(false)]
    public int coinsReward { get; private set; }

    /// <summary>A store item.</summary>
    [Copied(false)]
    public string carReward { get; private set; } = "";

    [Copied(false)]
    public bool isCoinsReward { get; private set; }

    public void SetPending() => Mark(pending);

    public void SetCollected() => Mark(collected);

    public void SetCollect() => Mark(collect);

    public void SetCoinsReward(int reward)
    {
        (isCoinsReward, coinsReward) = (true, reward);
        coins.SetTextDirectly(TextUtils.IntFormater(reward));
    }

    public void SetCarReward(string carId)
    {
        (isCoinsReward, carReward) = (false, carId);
        string? id = ItemsGroup<VehicleInfo>.GetAllItems().Find(vehicle => vehicle.vehicleStoreItemKey == carId)?.id;
        carPicture.Picture = VehicleImageSingleton.Instance.GetSpriteOfCar(id ?? "");
    }

    /// <summary>After the reward is known.</summary>
    private void Mark(SceneObject state)
    {
        foreach (var mark in (ReadOnlySpan<SceneObject>)[collected, collect, pending])
            mark.Active = mark == state;

        todayLabel.Active = state == collect;
        dayLabel.Object.Active = state != collect;
        (coinsObject.Active, carObject.Active) = (isCoinsReward && state != collected, !isCoinsReward);
    }
}
