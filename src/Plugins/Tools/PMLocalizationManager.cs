using Velmorin.Hosting;

namespace PM.Utils;

/// <summary>Where the player lives, as far as it matters for his data. Until a service answers it is the region of his system.</summary>
public sealed class PMLocalizationManager : Behaviour
{
    /// <summary>The country is known, or will not become known.</summary>
    public static bool IsReady => isReady.Value;

    /// <summary>Two capitals; empty: unknown.</summary>
    public static string CountryByIp => isReady.Value ? Device.Region : "";

    public static event AdAction? LocalizationManagerReadyEvent { add => ready.Value += value; remove => ready.Value -= value; }

    public void Initialize()
    {
        isReady.Value = true;
        EachHandler.Call(ready.Value, handler => handler());
    }

    private static readonly PerRun<bool> isReady = new();
    private static readonly PerRun<AdAction?> ready = new();
}
