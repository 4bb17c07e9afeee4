using Kerbline.Content.Missions;
using PluginAgents.TarvoAsyncMultiplayer;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Pickups;

namespace Kerbline.Content.Screens.Hud;

/// <summary>In a free drive the coins that were found stand where missions have their clock. Missions show a purse while there are coins to find.</summary>
public sealed class CoinsFound : Behaviour
{
    private GameManager? level;

    public SceneObject clock = null!;
    public SceneObject coins = null!;
    public Label count = null!;
    public SceneObject purse = null!;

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
        bool isChallenge = TarvoAsyncMultiplayerManager.IsChallengeRunning; // nobody finds any there
        var hunt = CoinHunt.Now;
        (clock.Active, coins.Active, purse.Active) = (!isFree, isFree, !isFree && !isChallenge && hunt.Found < hunt.All);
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
