using GameStateRecording;
using Kerbline.Content.Missions;
using PluginAgents.TarvoAsyncMultiplayer;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Pickups;

namespace Kerbline.Content.Screens.Hud;

/// <summary>
/// In a free drive the coins that were found stand where missions have their clock, and the points stand alone. Missions show a purse while there
/// are coins to find.
/// </summary>
public sealed class CoinsFound : Behaviour
{
    private GameManager? level;
    private GameStateRecorder? recorder;

    /// <summary>Behind the points: with bars to the stars and to the end, where there are any, and without.</summary>
    public SceneObject bars = null!;
    public SceneObject plain = null!;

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
        bars.Active = GameplaySettings.MissionPack.Value is { HasTask: true };
        plain.Active = !bars.Active;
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
