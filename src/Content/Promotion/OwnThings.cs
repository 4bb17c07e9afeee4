using PM;

namespace Kerbline.Content.Promotion;

/// <summary>Tells promotion what the player has, and leads him to what he has not.</summary>
internal sealed class OwnThings : IOwnThings
{
    public bool Knows(string id) => Promoted.All.Any(thing => thing.Item == id);

    public bool IsOwned(string id) => Core.Store?.IsItemDefined(id) == true && Core.Store.IsItemPurchased(id);

    public bool Open(string id)
    {
        if (!OwnThing.CanBeOpened || OwnThing.Find(id) is not { } thing)
            return false;

        thing.Open();
        return true;
    }
}
