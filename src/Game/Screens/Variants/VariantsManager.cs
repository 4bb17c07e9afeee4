using PluginAgents;

/// <summary>Chooses the looks of the buttons of one screen: by chance, or as the parameters from outside say.</summary>
public class VariantsManager : Behaviour
{
    public Variants?[] ExperimentsTable = [];
    public SceneType type;
    public int[]? variants;

    /// <summary>Nothing was chosen yet that could be kept.</summary>
    public bool isFirstTime = true;

    /// <param name="forceDefault">All buttons get their first look.</param>
    public void GetVariants(bool forceDefault)
    {
        if (!forceDefault && PluginManagerUtil.GetRemoteParamBool("ENABLE_VARIANTS", true))
        {
            ChooseByChance();
            return;
        }

        if (!forceDefault)
            variants = PluginManagerUtil.GetRemoteParamIntArray($"SET_{type.ToString().ToUpperInvariant()}_VARIANT") ?? variants;

        for (int i = 0; i < ExperimentsTable.Length; i++)
            Choose(ExperimentsTable[i], forceDefault ? 0 : variants?.ElementAtOrDefault(i) ?? 0);
    }

    protected override void Started()
    {
        foreach (var button in ExperimentsTable)
            button?.DisableAllVariants();

        if (Core.Plugins.IsInitialized)
            GetVariants(false);
        else
            Core.Plugins.Initialized += HandlePlugins;
    }

    protected override void Destroyed() => Core.Plugins?.Initialized -= HandlePlugins;

    private void ChooseByChance()
    {
        bool keeps = PluginManagerUtil.GetRemoteParamBool("ENABLE_VARIANTS_SAVE", false);
        foreach (var button in ExperimentsTable)
        {
            if (keeps && !isFirstTime)
                button?.LoadVariant(type);
            else
                Choose(button, button is { ButtonVariants.Length: > 0 and var looks } ? Chance.Game.Range(0, looks) : 0);
        }

        if (keeps)
            isFirstTime = false;
    }

    private void Choose(Variants? button, int look)
    {
        button?.SetVariantEnable(look, type);
        button?.SaveVariant(type);
    }

    private void HandlePlugins()
    {
        Core.Plugins.Initialized -= HandlePlugins;
        GetVariants(false);
    }
}
