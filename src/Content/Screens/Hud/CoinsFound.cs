using Kerbline.Content.Levels;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Pickups;

namespace Kerbline.Content.Screens.Hud;

/// <summary>In a free drive the coins that were found stand where missions have their clock.</summary>
public sealed class CoinsFound : Behaviour
{
    private GameManager? level;

    public SceneObject clock = null!;
    public SceneObject coins = null!;
    public Label count = null!;

    protected override void Created()
    {
        level = GameManager.Instance;
        level?.LevelLoaded += Show;
        PickupManager.Instance?.PickupEvent += HandlePickup;
    }

    protected override void Destroyed()
    {
        level.Alive()?.LevelLoaded -= Show;
        PickupManager.Instance?.PickupEvent -= HandlePickup;
    }

    private void Show()
    {
        bool isFree = GameplaySettings.MissionPack.Value is { IsFreeRoam: true };
        (clock.Active, coins.Active) = (!isFree, isFree);
        if (isFree)
            Write();
    }

    private void HandlePickup(Pickup pickup)
    {
        if (coins.Active)
            Write();
    }

    private void Write()
    {
        var hunt = CoinHunt.Now;
        count.SetTextDirectly($"{hunt.Found} / {hunt.All}");
    }
}
