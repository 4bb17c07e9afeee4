using DataManagement;
using Velmorin.Data;
using Velmorin.Data.Preferences;

namespace Velmorin.DataLegacy.Preferences;

/// <summary>All named values of all containers. The first asker makes a value; a later default changes nothing.</summary>
public sealed class Prefs
{
    private const string damagedSuffix = ".damaged";

    private readonly Dictionary<string, Pref> prefs = [];

    public event Action<string, Pref>? PrefCreated;

    public event Action<string, Pref>? PrefRemoved;

    /// <summary>
    /// Null, and an error line, for another type than that of the first asker. A saved value of another type gives way to him, else nobody
    /// could ever use the key again; it is kept under another name.
    /// </summary>
    public SmartProperty<T>? GetProperty<T>(string key, T defaultValue, string persistence)
    {
        var pref = prefs.GetValueOrDefault(key);
        if (pref is { IsHeld: false, property: not SmartProperty<T> })
        {
            Log.ErrorFormat("The saved value '{0}' is no {1} and begins anew. It is kept as '{2}'.", key, typeof(T).Name, key + damagedSuffix);
            prefs[key + damagedSuffix] = pref;
            pref = null;
        }

        pref ??= CreatePref(key, persistence, defaultValue);
        pref.IsHeld = true;
        pref.UpdatePersistence(persistence);
        return GetSmartPropertyFromPref<T>(key, pref);
    }

    public Pref CreatePref<T>(string key, string persistence, T defaultValue)
    {
        if (persistence != Persistence.VolatileName && !StoredTypes.IsAllowed(typeof(T)))
            Log.ErrorFormat("The value '{0}' will not be saved: name {1} with StoredTypes.Allow at start.", key, typeof(T));

        var pref = new Pref { property = new SmartProperty<T>(defaultValue) };
        pref.UpdatePersistence(persistence);
        prefs[key] = pref;
        PrefCreated?.Invoke(key, pref);
        return pref;
    }

    /// <summary>Null, and an error line, when the value is of another type.</summary>
    public SmartProperty<T>? GetSmartPropertyFromPref<T>(string key, Pref pref)
    {
        if (pref.property is SmartProperty<T> property)
            return property;

        Log.ErrorFormat("Property with key '{0}' was already created with different type '{1}'.", key, pref.property?.GetType());
        return null;
    }

    public bool RemovePref(string key)
    {
        if (!prefs.Remove(key, out var pref))
            return false;

        PrefRemoved?.Invoke(key, pref);
        return true;
    }

    public bool ContainsPref(string key) => prefs.ContainsKey(key);

    public Type? GetPropertyType(string key) => prefs.GetValueOrDefault(key)?.property?.GetType();

    public Type? GetPropertyValueType(string key) => prefs.GetValueOrDefault(key)?.property?.Value?.GetType();

    /// <summary>The live dictionary, for saving.</summary>
    public Dictionary<string, Pref> GetAllPrefs() => prefs;

    /// <summary>Takes a loaded value over. A property that code already holds gets the value and tells its handlers.</summary>
    /// <exception cref="InvalidCastException">The property that is there has another type.</exception>
    public void SetPref(string key, Pref pref)
    {
        if (prefs.GetValueOrDefault(key) is not { property: { } existing } known)
        {
            prefs[key] = pref;
            return;
        }

        existing.Value = pref.property?.Value;
        known.persistence = pref.persistence;
    }
}
