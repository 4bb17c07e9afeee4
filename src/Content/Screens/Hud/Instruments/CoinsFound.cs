using GameStateRecording;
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
    private GameStateRecorder? recorder;

    public SceneObject clock = null!;
    public SceneObject coins = null!;
    public Label count = null!;
    public SceneObject purse = null!;

    protected override void Created()
    {
        level = GameManager.Instance;
        level?.LevelLoaded += Show;
        PickupManager.Instance?.PickupEvent += HandlePickup;
        recorder = GameStateRecorder.Instance;
        recorder?.StateChanged += HandleRecorder;
    }

    protected override void Destroyed()
    {
        level.Alive()?.LevelLoaded -= Show;
        PickupManager.Instance?.PickupEvent -= HandlePickup;
        recorder.Alive()?.StateChanged -= HandleRecorder;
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

    /// <summary>After a rewind some lie on the road again.</summary>
    private void HandleRecorder(GameStateRecorder.RecorderState state)
    {
        if (coins.Active && state == GameStateRecorder.RecorderState.Recording)
            Write();
    }

    private void Write()
    {
        var hunt = CoinHunt.Now;
        count.SetTextDirectly($"{hunt.Found} / {hunt.All}");
    }
}
