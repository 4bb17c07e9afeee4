using Velmorin.Data.Save;

namespace Velmorin.DataLegacy.Save;

/// <summary>A place for saved values and the containers that go there.</summary>
internal sealed class PersistenceProviderInfo(string definedPersistence, int handledPersistences, ISaveLoadProvider provider)
{
    /// <summary>The container it was made for.</summary>
    public string DefinedPersistence { get; } = definedPersistence;

    /// <summary>
    /// Bits of <see cref="Velmorin.Data.Preferences.Persistence"/>; containers without a place of their own join another's.
    /// </summary>
    public int HandledPersistences { get; set; } = handledPersistences;

    public ISaveLoadProvider Provider { get; } = provider;

    public UnreadableText Unreadable { get; } = new(definedPersistence);
}
