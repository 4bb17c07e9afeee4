using System.Reflection;
using Velmorin.Data;
using Velmorin.Utility;

namespace Velmorin.Initialization;

/// <summary>
/// Finds all modules, puts them in order, starts one after another and stops them in reverse. A framework module that fails ends
/// the start, and what had started is stopped again; a game module that fails is left out.
/// </summary>
internal sealed class CoreInitializer
{
    private List<CoreModuleInitializer> coreModulesInitializers = [];
    private ModulesFacadeConfig? facadeConfig;

    public bool IsInitialized { get; private set; }

    public bool IsInitializing { get; private set; }

    public ModulesFacadeConfig FacadeConfig =>
        facadeConfig ??= Core.Config.GetDeserializedContainer<ModulesFacadeConfig>(ModulesFacadeConfig.ConfigKey);

    /// <param name="callback">Told once.</param>
    public void Initialize(Action<bool> callback)
    {
        if (IsInitialized || IsInitializing)
        {
            // Somebody who heard of the start has started it himself.
            Log.Warning(IsInitialized
                ? "Core is already initialized. Cannot initialize it again until it's deinitialized."
                : "Core is in process of initialization. Cannot Initialize it again until current initialization process fails " +
                    "or until it's deinitialized.");
            return;
        }

        IsInitializing = true;
        var handler = ReflectionUtility.CreateInstance<IRemoteConfigHandler>(FacadeConfig.remoteConfigHandlerTypeName);
        Core.RemoteConfigHandler = handler;
        if (handler != null && FacadeConfig.waitForRemoteConfig)
        {
            handler.Initialize(() => InitializeModules(callback));
            return;
        }

        handler?.Initialize(null);
        InitializeModules(callback);
        if (Core.Plugins is { } plugins && !ConfigTools.IsConfigFileUnchanged)
            plugins.Tracking.LogEvent("core_config_hash_mismatch");
    }

    public void Deinitialize(Action callback) => StopFrom(coreModulesInitializers.Count - 1, () =>
    {
        Core.Config = null!;
        facadeConfig = null;
        callback();
    });

    public T? GetModule<T>() where T : class =>
        coreModulesInitializers.Find(slot => typeof(T).IsAssignableFrom(slot.ModuleType))?.ModuleInstance as T;

    private void InitializeModules(Action<bool> callback)
    {
        Exceptions.Initialize(Core.Config.GetDeserializedContainer<DiagnosticsConfig>(DiagnosticsConfig.ConfigKey));
        if (FindModules() is not { } modules)
        {
            IsInitializing = false;
            callback(false);
            return;
        }

        coreModulesInitializers = modules;
        coreModulesInitializers.ForEach(slot => slot.CreateModuleInstance());
        Start(0, callback);
    }

    /// <summary>In order of starting; null when a module lacks one that it needs.</summary>
    private static List<CoreModuleInitializer>? FindModules()
    {
        var properties = typeof(Core).GetProperties(BindingFlags.Static | BindingFlags.Public)
            .Where(property => typeof(ICoreModule).IsAssignableFrom(property.PropertyType))
            .Select(property => new PropertyCoreModuleInitializer(property, Core.Config))
            .ToList();
        var gameModules = ReflectionUtility.GetInheritingTypes(typeof(ICoreModule))
            .Where(type => !properties.Exists(slot => slot.IdentifyingType.IsAssignableFrom(type)))
            .Select(type => new TypeCoreModuleInitializer(type));

        var order = new ModuleOrder([.. gameModules, .. properties.Where(slot => slot.ModuleType != null)], properties);
        var sorted = order.Sort();
        return order.IsComplete ? sorted : null;
    }

    private void Start(int index, Action<bool> callback)
    {
        if (index == coreModulesInitializers.Count)
        {
            Finish(true, callback);
            return;
        }

        var slot = coreModulesInitializers[index];
        string name = slot.ModuleType!.FullName!;
        slot.InitializeModule(isStarted =>
        {
            Log.InfoFormat("Initialize module of type '{0}'", name);
            if (isStarted || slot is TypeCoreModuleInitializer || FacadeConfig.ignoredInitializationFailureTypes.Contains(name))
            {
                if (!isStarted)
                    Log.ErrorFormat("The module '{0}' has failed to start and is left out.", name);

                Start(index + 1, callback);
                return;
            }

            Log.ErrorFormat("Core initialization failed. Module that failed to initialize is '{0}'", name);
            StopFrom(index - 1, () => Finish(false, callback));
        });
    }

    private void Finish(bool result, Action<bool> callback)
    {
        Log.InfoFormat("'{0}' initialization finished with {1}.", nameof(Core), result ? "success" : "failure");
        IsInitializing = false;
        IsInitialized = result;
        callback(result);
    }

    /// <summary>Stops this module and all that started before it, then forgets them.</summary>
    private void StopFrom(int index, Action callback)
    {
        if (index >= 0)
        {
            var slot = coreModulesInitializers[index];
            Log.InfoFormat("Deinitialize module of type '{0}'", slot.ModuleType!.FullName);
            slot.DeinitializeModule(() => StopFrom(index - 1, callback));
            return;
        }

        if (Core.RemoteConfigHandler is { } handler)
            handler.Deinitialize(Forget);
        else
            Forget();

        void Forget()
        {
            coreModulesInitializers.ForEach(slot => slot.ClearModuleInstance());
            coreModulesInitializers = [];
            Core.RemoteConfigHandler = null;
            IsInitialized = false;
            callback();
        }
    }
}
