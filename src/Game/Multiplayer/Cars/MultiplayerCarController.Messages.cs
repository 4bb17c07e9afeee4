using Kerbline.Engine.Physics;
using Velmorin.Networking;

namespace VirovovIror.Multiplayer;

/// <content>What the module hands to the car that a message is about.</content>
public partial class MultiplayerCarController
{
    /// <summary>Game time at which it was last put elsewhere.</summary>
    private float respawnTime = -1;

    /// <summary>Its driver's program is in the background, and says nothing.</summary>
    internal bool IsAway { get; private set; }

    /// <summary>He looks at his pause screen. A minimised game comes back with it, so the end of the one is not the end of the other.</summary>
    private bool isResting;

    /// <summary>To the nearest free place on a lane, if possible one that goes his way, and all others hear of it. Only for its owner.</summary>
    public void RespawnCar() => RespawnNear(Transform);

    /// <summary>The same beside the car of the master; nothing happens while he has none.</summary>
    public void SpawnNearMaster()
    {
        int master = Networking.GetMasterClient()?.actorID ?? -1;
        if (MultiplayerModule.cars.FirstOrDefault(car => car.IsAlive && car.view.ownerID == master) is { } first)
            RespawnNear(first.Transform);
    }

    internal void OnRespawnReceived(Vector3 position, Quaternion rotation)
    {
        car.Rigidbody.Teleport(position, rotation);
        PlaceAt(position, rotation);
        respawnTime = Networking.timestamp;
    }

    /// <summary>Its driver's program is in the background.</summary>
    internal void OnPlayerPausedReceived(bool paused)
    {
        ClearBuffer();
        IsAway = paused;
        ShowWhetherHeIsThere();
    }

    /// <summary>Its driver looks at his pause screen; also told to himself.</summary>
    internal void OnCarPaused(bool paused)
    {
        car.CanDrive = !paused;
        isResting = paused;
        ShowWhetherHeIsThere();
    }

    internal void OnPlayCarHorn() => puppet?.Hoot();

    /// <param name="by">Gave the blow.</param>
    internal void OnNetworkCollision(Vector3 force, Vector3 position, MultiplayerCarController by)
    {
        const float fast = 8, along = 0.8f; // (m/s)², and the cosine between its way and the push
        int sender = by.view.ownerID;
        if (!view.isMine || Networking.timestamp - collisionTimes.GetValueOrDefault(sender, float.MinValue) <= Blow.Same)
            return;

        collisionTimes[sender] = NetworkingCrashTime = Networking.timestamp;
        Feel(by, Maths.Normalized(force), position);
        var body = car.Rigidbody;
        if (body.Velocity.LengthSquared() < fast || Vector3.Dot(Maths.Normalized(body.Velocity), Maths.Normalized(force)) < along)
            shove?.Hit(force, position);
    }

    /// <summary>He is shown late, and stops before he is seen to arrive: there is no touch here that could be heard and leave dents.</summary>
    private void Feel(MultiplayerCarController by, Vector3 direction, Vector3 place)
    {
        var contact = Touch(by, direction, place);
        car.OnVehicleCollision(contact);
        car.SoundController?.Hear(contact);
        Object.Get<CarDamageBones>()?.Feel(contact);
        by.Object.Get<CarDamageBones>()?.Feel(by.Touch(this, -direction, place));
    }

    /// <summary>As if the two had met there.</summary>
    /// <param name="direction">In which this car is pushed.</param>
    private Contact Touch(MultiplayerCarController other, Vector3 direction, Vector3 place)
    {
        var (solid, his) = (SolidOf(this), SolidOf(other));
        var bounds = Blow.BoundsOf(car.Rigidbody);
        return new Contact
        {
            Own = solid,
            Other = his,
            OtherBody = other.car.Rigidbody,
            RelativeVelocity = velocity - other.velocity,
            Points = new[] { new ContactPoint(Vector3.Clamp(place, bounds.Min, bounds.Max), direction, solid, his) }
        };

        static Collider SolidOf(MultiplayerCarController one) => one.car.Rigidbody.Colliders.First(part => !part.IsVolume);
    }

    private void ShowWhetherHeIsThere() => transparency?.SetTransparent(IsAway || isResting);

    private void RespawnNear(Transform wanted)
    {
        if (!view.isControlledByMe)
            return;

        var (position, rotation) = MultiplayerSpawnHelper.PutOnRoad(car, wanted, carPivot);
        Networking.SendMessage(NetworkTargets.Others, MultiplayerMessageType.RespawnMessage, view.viewID, position, rotation);
    }
}
