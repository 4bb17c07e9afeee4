using System.Reflection;

namespace Velmorin.Initialization;

/// <summary>
/// The place of one module in the start-up: its class, what it waits for, and the module itself once it is made.
/// </summary>
internal abstract class CoreModuleInitializer
{
    private Action<bool>? initializeCallback;
    private Action? deinitializeCallback;

    /// <summary>Class to make; null when there is none.</summary>
    public abstract Type? ModuleType { get; }

    /// <summary>The type by which other modules name this one.</summary>
    public abstract Type IdentifyingType { get; }

    /// <summary>Full names; null without the attribute, which means every module of the framework.</summary>
    public IReadOnlyList<string>? RequiredModules =>
        ModuleType?.GetCustomAttribute<RequiredModulesAttribute>(false)?.RequiredModulesTypeNames;

    public IReadOnlyList<string>? InitializeAfterModules =>
        ModuleType?.GetCustomAttribute<InitializeAfterModulesAttribute>(false)?.ModulesTypeNames;

    public ICoreModule? ModuleInstance { get; private set; }

    public bool IsModuleInitialized { get; private set; }

    public void CreateModuleInstance()
    {
        if (ModuleInstance != null || ModuleType == null)
            return;

        try
        {
            ModuleInstance = (ICoreModule)Utility.ReflectionUtility.CreateInstance(ModuleType);
        }
        catch (Exception e)
        {
            Journal.Error(e);
            return;
        }

        if (ModuleInstance is IAsyncCoreModule module)
        {
            module.InitializationSucceeded += OnSucceeded;
            module.InitializationFailed += OnFailed;
            module.Deinitialized += FinishDeinitialization;
        }

        Publish(ModuleInstance);
    }

    /// <summary>Tells once how it went. An exception in the module counts as a failure.</summary>
    public void InitializeModule(Action<bool> callback)
    {
        if (IsModuleInitialized || ModuleInstance == null)
        {
            callback(IsModuleInitialized);
            return;
        }

        initializeCallback = callback;
        try
        {
            ModuleInstance.Initialize();
        }
        catch (Exception e)
        {
            Journal.Error(e);
            FinishInitialization(false);
            return;
        }

        if (ModuleInstance is not IAsyncCoreModule)
            FinishInitialization(true);
    }

    /// <summary>Tells once when the module has stopped, also after an exception in it.</summary>
    public void DeinitializeModule(Action callback)
    {
        if (ModuleInstance == null || !IsModuleInitialized)
        {
            callback();
            return;
        }

        deinitializeCallback = callback;
        try
        {
            ModuleInstance.Deinitialize();
        }
        catch (Exception e)
        {
            Journal.Error(e);
            FinishDeinitialization();
            return;
        }

        if (ModuleInstance is not IAsyncCoreModule)
            FinishDeinitialization();
    }

    public void ClearModuleInstance()
    {
        if (ModuleInstance is IAsyncCoreModule module)
        {
            module.InitializationSucceeded -= OnSucceeded;
            module.InitializationFailed -= OnFailed;
            module.Deinitialized -= FinishDeinitialization;
        }

        ModuleInstance = null;
        Publish(null);
    }

    /// <summary>Makes the module known to the program, or forgets it.</summary>
    protected virtual void Publish(ICoreModule? module) { }

    private void OnSucceeded() => FinishInitialization(true);

    private void OnFailed() => FinishInitialization(false);

    private void FinishInitialization(bool result)
    {
        IsModuleInitialized = result;
        var callback = initializeCallback;
        initializeCallback = null;
        callback?.Invoke(result);
    }

    private void FinishDeinitialization()
    {
        IsModuleInitialized = false;
        var callback = deinitializeCallback;
        deinitializeCallback = null;
        callback?.Invoke();
    }
}
