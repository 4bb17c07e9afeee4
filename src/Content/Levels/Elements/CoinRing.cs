using VirovovIror.Pickups;

namespace Kerbline.Content.Levels.Elements;

/// <summary>The sound of a coin that is collected.</summary>
internal sealed class CoinRing : Behaviour
{
    protected override void Created() => Object.Get<Pickup>()!.PickedUpEvent += Ring;

    private static void Ring(Pickup pickup) => Core.Audio.Play("coin");
}
