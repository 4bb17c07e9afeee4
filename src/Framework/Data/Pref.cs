namespace Velmorin.Data.Preferences;

/// <summary>One named value with its container, as it is held and stored.</summary>
public sealed class Pref
{
    public ISmartProperty? property;

    /// <summary>
    /// Place in <see cref="Persistence.Persistences"/>, counted from 1; 0 belongs to no container and is never saved.
    /// </summary>
    public int persistence;
    public bool allowPersistanceUpgrades = true;

    /// <summary>Somebody of this run holds the property, so its type is settled.</summary>
    internal bool IsHeld { get; set; }

    /// <summary>Bit of the container, see <see cref="Persistence.GetMask"/>.</summary>
    internal int Mask => persistence is > 0 and <= 3 ? 1 << persistence - 1 : 0;

    /// <summary>Only rises: Local, Cloud, Volatile. An unknown name changes nothing.</summary>
    public void UpdatePersistence(string newPersistence)
    {
        if (!allowPersistanceUpgrades)
        {
            Log.Error("Cannot update persistence. Persistence updates are disabled");
            return;
        }

        int place = Persistence.Persistences.Count;
        while (place > 0 && Persistence.Persistences[place - 1] != newPersistence)
            place--;

        persistence = Math.Max(persistence, place);
    }
}
