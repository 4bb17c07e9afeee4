namespace Velmorin.Initialization;

/// <summary>Puts modules in an order in which each finds what it waits for, by the attributes on their classes.</summary>
internal sealed class ModuleOrder(
    IReadOnlyList<CoreModuleInitializer> modules,
    IReadOnlyList<PropertyCoreModuleInitializer> frameworkModules)
{
    /// <summary>False when a module lacks one that it requires; known after sorting.</summary>
    public bool IsComplete { get; private set; } = true;

    public List<CoreModuleInitializer> Sort() => modules.TopologicalSort(Before);

    private IEnumerable<CoreModuleInitializer> Before(CoreModuleInitializer module)
    {
        var after = module.InitializeAfterModules is { } names ? Named(names) : null;
        if (module.RequiredModules is not { } required)
            return after ?? Named([.. frameworkModules.Select(slot => slot.IdentifyingType.FullName!)]);

        var found = Named(required);
        if (found.Count < required.Count)
        {
            IsComplete = false;
            Log.ErrorFormat(
                "Cannot Initialize Core. Following modules required by '{0}' module are missing: {1}. " +
                "Check Modules Facade Config and / or install missing modules.",
                module.ModuleType!.FullName,
                string.Join(", ", required.Except(found.Select(slot => slot.IdentifyingType.FullName!))));
        }

        return [.. found, .. after ?? []];
    }

    private List<CoreModuleInitializer> Named(IReadOnlyList<string> names) =>
        [.. modules.Where(slot => names.Contains(slot.IdentifyingType.FullName!))];
}
