using GameStateRecording;
using Kerbline.Engine.Physics;
using VirovovIror.Gameplay;
using VirovovIror.Multiplayer;
using VirovovIror.Vehicles;

namespace VirovovIror.Scoring;

/// <summary>Takes points for what the vehicle hits: the faster it was, the more; light things and people cost little or nothing here.</summary>
internal sealed class CrashPoints(ComfortPoints points)
{
    /// <summary>A crash at this speed costs everything, in m/s; one at standstill a tenth.</summary>
    private const float fullSpeed = 15;
    private const float leastShare = 0.1f;

    /// <summary>Of a crash with things that are made to fall over.</summary>
    private const float movableShare = 1 / 20f;

    private Vehicle? vehicle;
    private readonly LastTouch lean = new();
    private float lastTime;
    private bool wasHintShown;

    /// <summary>A new run begins with this vehicle.</summary>
    public void Watch(Vehicle? newVehicle)
    {
        vehicle?.VehicleCollision -= Judge;
        vehicle = newVehicle;
        vehicle?.VehicleCollision += Judge;
        (lastTime, wasHintShown) = (0, false);
        lean.Forget();
    }

    /// <summary>What was paid for before the moment to which a rewind leads is not paid for again.</summary>
    public void KeepIn(SettingsRecorder memory)
    {
        lean.KeepIn(memory);
        memory.Remember(() => lastTime, then => lastTime = then);
    }

    /// <summary>After each physics step.</summary>
    public void Step() => lean.Step();

    private void Judge(in Contact contact)
    {
        if (GameManager.Instance is not { GameState: GameState.Playing } level)
            return;

        float now = level.ElapsedTime;
        if (contact.OtherBody == null && lean.GoesOnWith(contact) || now < lastTime + points.PauseOf(ComfortPointsType.Crash))
            return;

        int layer = contact.Other.Object.Layer;
        if (layer == Layers.Number(LayerNames.Pedestrian) || IsFaultOfAnother(contact))
            return;

        lastTime = now;
        if (contact.OtherBody == null)
            lean.Begin(contact);

        // The speed before this step: the blow itself has taken the rest.
        float share = Maths.Lerp(leastShare, 1, MathF.Abs(vehicle!.Velocity) / fullSpeed);
        share = MathF.Floor(share * 10 + 0.001f) / 10;
        if (contact.Other.Object.Tag == TagNames.Movable)
            share *= movableShare;

        points.CountCrash(contact.Other.Object, share, layer == Layers.Number(LayerNames.Traffic) ? 1 : 2);
        ShowHint();
    }

    /// <summary>In a match the faster one pays, and a blow that came over the network counts once.</summary>
    private bool IsFaultOfAnother(in Contact contact)
    {
        if (GameplaySettings.GameplayType.Value != GameplayType.AsyncMultiplayer)
            return false;

        var other = contact.Other.Object.GetInParents<MultiplayerCarController>(inactiveToo: true);
        return other != null && other.velocity.Length() > MathF.Abs(vehicle!.Velocity)
            || MultiplayerCarController.IsPushed;
    }

    private void ShowHint()
    {
        if (wasHintShown || PropertyKeys.TimeRewindWasClicked.Value || MultiplayerModule.useMultiplayer) // there nothing can be taken back
            return;

        wasHintShown = true;
        points.timeRewindHint.Alive()?.Play();
    }
}
