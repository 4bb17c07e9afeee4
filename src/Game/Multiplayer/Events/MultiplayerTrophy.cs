using Velmorin.Networking;

namespace VirovovIror.Multiplayer;

/// <summary>
/// A trophy on the road, the same one for all players. The master says where it lies; whoever drives through it tells all others, and it
/// is gone for them, too.
/// </summary>
public class MultiplayerTrophy : Behaviour
{
    public NetworkingView view = null!;

    /// <summary>One for each <see cref="TrophyType"/>.</summary>
    public SceneObject[] trophyModels = [];

    [KeyOf(KeyKind.Sound)]
    public string collectSoundKey = "mpTrophyCollect";

    /// <summary>It does not lie on the road.</summary>
    [Copied(false)] public bool collected { get; private set; } = true;

    /// <summary>Where it was put last.</summary>
    [Copied(false)] public Vector3 position { get; private set; }

    [Copied(false)] public TrophyType trophyType { get; private set; }

    /// <summary>It lies there for this player, who takes part.</summary>
    public bool IsShown => !collected && Object.Active;

    /// <summary>Only for the master.</summary>
    public void SetPosition(Vector3 position, TrophyType type) => Networking.SendMessage(
        NetworkTargets.All, MultiplayerMessageType.TrophySetPosition, view.viewID, MultiplayerTrophyManager.GetAlignedToRoadPosition(position), (int)type);

    /// <summary>Tells it once more, for somebody who has just come.</summary>
    public void Refresh()
    {
        if (collected)
            Networking.SendMessage(NetworkTargets.All, MultiplayerMessageType.TrophyCollected, view.viewID);
        else
            SetPosition(position, trophyType);
    }

    public void Hide()
    {
        collected = true;
        Object.Active = false;
    }

    /// <summary>For whoever takes part: perhaps he has come when it lay there already.</summary>
    public void ShowIfWanted() => Object.Active = !collected && MultiplayerTrophyManager.EnabledLocally;

    protected override void Created()
    {
        MultiplayerTrophyManager.Instance?.RegisterTrophy(this);
        Listen(() => Networking.onMessageRecived += OnMessageReceived, () => Networking.onMessageRecived -= OnMessageReceived);
    }

    protected override void Destroyed() => MultiplayerTrophyManager.Instance?.UnregisterTrophy(this);

    protected override void VolumeEntered(Collider own, Collider other)
    {
        if (collected || other.Object.GetInParents<MultiplayerCarController>() is not { view.isMine: true } car)
            return;

        bool isSuper = trophyType == TrophyType.Super;
        Networking.SendMessage(NetworkTargets.All, MultiplayerMessageType.TrophyCollected, view.viewID);
        ComfortPoints.Instance?.IncreasePoints(isSuper ? ComfortPointsType.SuperTrophy : ComfortPointsType.Trophy, force: true);
        if (car.tracking is { } tracking)
            tracking.TrophyCollected++;

        Core.Audio.Play(collectSoundKey);
    }

    /// <summary>Anybody may say that he has it. Cars of others are shown late.</summary>
    private bool IsSomebodyHere
    {
        get
        {
            const float near = 60; // metres
            foreach (var car in MultiplayerModule.cars)
            {
                if (car.IsAlive && car.HasDrivenHere && Vector3.DistanceSquared(car.Transform.Position, position) < near * near)
                    return true;
            }

            return false;
        }
    }

    private void OnMessageReceived(int code, object? value1, object? value2, object? value3)
    {
        if (code == MultiplayerMessageType.TrophyHide)
            Hide();
        else if (value1 is not int about || about != view.viewID)
            return;
        else if (code == MultiplayerMessageType.TrophyCollected && (collected || IsSomebodyHere))
            Hide();
        else if (code == MultiplayerMessageType.TrophyCollected && Networking.isMasterClient)
            MultiplayerTrophyManager.Instance?.RefreshTrophiesWithDelay(1); // for those who have believed it
        else if (code == MultiplayerMessageType.TrophySetPosition && value2 is Vector3 place)
            Put(place, value3 is 1 ? TrophyType.Super : TrophyType.Normal);
    }

    private void Put(Vector3 place, TrophyType type)
    {
        (position, trophyType, collected) = (place, type, false);
        Transform.Position = place;
        for (int i = 0; i < trophyModels.Length; i++)
            trophyModels[i].Active = i == (int)type;

        ShowIfWanted();
    }
}
