using NewGarage;
using Velmorin.Data;
using Velmorin.Networking;
using VirovovIror.Controls;

namespace VirovovIror.Multiplayer;

/// <content>What only the player's own car does: it tells the others about his controls, his points and his blows.</content>
public partial class MultiplayerCarController
{
    /// <summary>Newton seconds, squared; softer touches are nobody's business.</summary>
    private const float sqrCollisionForceLimit = 100;

    /// <summary>A vehicle that was borrowed for the match may be driven once; a shorter try does not count.</summary>
    private const int rentedSeconds = 10;

    /// <summary>Game time of the last blow between this car and that of another player, by his number.</summary>
    private readonly Dictionary<int, float> collisionTimes = [];
    private Shove? shove;
    private MultiplayerCarControllerInput controls = new();
    private int toldControls;
    private int toldScore = int.MinValue;

    /// <summary>Once for each change, not in each frame. After a lost connection there is nobody to tell.</summary>
    public override void ExecuteInput()
    {
        if (!MultiplayerModule.IsConnected())
            return;

        var input = PlayerInput.Instance;
        controls.braking = car.IsBraking || input.HandBrake > 0;
        controls.accelerate = input.Throttle > 0;
        (controls.leftBlinker, controls.rightBlinker, controls.emergencyLight) = (leftBlinker, rightBlinker, emergencyLight);
        if (car.InvertedCameraProperty.Value) // left is what he sees there
            (controls.leftBlinker, controls.rightBlinker) = (rightBlinker, leftBlinker);

        controls.headLights = headLights != 0;
        if (controls.GetCompressedInput() == toldControls)
            return;

        (braking, toldControls) = (controls.braking, controls.GetCompressedInput());
        Networking.AddInput(controls);
        controls = new MultiplayerCarControllerInput(); // the other one is under way
    }

    protected override void ApplicationPaused(bool paused)
    {
        if (!view.isMine)
        {
            ClearBuffer();
            return;
        }

        car.Rigidbody.Velocity = Vector3.Zero;
        IsAway = paused;
        ShowWhetherHeIsThere();
        Networking.myPlayer?.SetPlayerProperty(MultiplayerModule.PlayerAwayKey, paused);
        Networking.SendMessage(NetworkTargets.Others, MultiplayerMessageType.ApplicationPausedMessage, view.viewID, paused);
        Networking.SendNow(); // there are no more frames
    }

    protected override void ContactLasted(in Contact contact) => shove?.Take(contact);

    protected override void ContactBegan(in Contact contact)
    {
        shove?.Take(contact);
        if (!MultiplayerModule.SimulatePlayerPhysics || !view.isMine || !MultiplayerModule.IsConnected()
            || contact.OtherBody is not { } other || contact.Points.IsEmpty)
        {
            return;
        }

        var force = contact.Points[0].Normal * (contact.Impulse * 0.5f);
        if (force.LengthSquared() < sqrCollisionForceLimit)
            return;

        if (Vector3.Dot(force, other.Position - car.Rigidbody.Position) < 0)
            force = -force;

        if (other.Object.Get<MultiplayerCarController>() is { } player)
        {
            collisionTimes[player.view.ownerID] = Networking.timestamp;
            Tell(player.view.viewID, kind: 0, force, contact.Points[0].Place);
        }
        else if (other.Object.Get<TrafficCarWatcher>() is { } traffic)
            Tell(traffic.view.viewID, kind: 1, force, contact.Points[0].Place);
    }

    private void Tell(int hit, int kind, Vector3 force, Vector3 place) => Networking.SendMessage(
        NetworkTargets.All, MultiplayerMessageType.CollisionMessage, new Vector3(view.viewID, hit, kind), force, place);

    private void StartAsOwner()
    {
        (tracking, shove) = (new MultiplayerTracking(), new Shove(car.Rigidbody));
        NetworkingCrashTime = 0; // that of the last match lies far ahead: each begins at 0
        transparency!.RespawnRequest += RespawnCar;
        PropertyKeys.ComfortPoints.Property.ValueChanged += TellScore;
        MultiplayerTrophyManager.EventRunningStateChanged += TellFirstScore;
        Keep(PropertyKeys.CanDrive);
        Keep(PropertyKeys.Seatbelts);
    }

    private void EndAsOwner()
    {
        PropertyKeys.ComfortPoints.Property.ValueChanged -= TellScore;
        MultiplayerTrophyManager.EventRunningStateChanged -= TellFirstScore;
        MultiplayerExponeaTracking.CancelTracking();
        if (tracking!.Score == 0)
            tracking.Score = (int)PropertyKeys.ComfortPoints.Value;

        Core.Plugins?.Tracking?.LogEvent("MULTIPLAYER", tracking.GetTrackingData());

        if (tracking.GetPlayTimeInSeconds() > rentedSeconds && !MultiplayerModule.KeepsCar)
            RentCar.CancelRentCar();
    }

    private void TellFirstScore(bool isRunning) => TellScore(PropertyKeys.ComfortPoints.Value);

    /// <summary>Between events it stays as it was at the end of the last one: the others may read it a moment later.</summary>
    private void TellScore(float points)
    {
        if (toldScore == (int)points || !MultiplayerTrophyManager.EventRunning)
            return;

        toldScore = (int)points;
        Networking.myPlayer?.SetPlayerProperty(MultiplayerModule.PlayerScorePropertyKey, toldScore);
    }

    /// <summary>In a match nobody has to start his engine or fasten his belt twice, whatever a pause or an end does to them.</summary>
    private void Keep(PropertyKey<bool> key)
    {
        var property = key.Property;
        bool wasOn = property.Value;
        Listen(() => property.ValueChanged += Restore, () => property.ValueChanged -= Restore);

        void Restore(bool on)
        {
            if (!on && wasOn)
                property.Value = true;

            wasOn |= on;
        }
    }
}
