using System.Globalization;

/// <summary>A button with several looks, of which one shows. Each press tells which, so that one learns what players understand.</summary>
public class Variants : Button
{
    /// <summary>Objects below the button.</summary>
    public SceneObject?[] ButtonVariants = [];

    /// <summary>Name of the experiment.</summary>
    public string VariantType = "";
    public SceneType sceneType;

    /// <summary>Key of the window that it lies in.</summary>
    [KeyOf(KeyKind.Window)]
    public string windowName = "";

    /// <summary>The look that shows.</summary>
    public int index;

    /// <summary>A number without a look hides all of them.</summary>
    public void SetVariantEnable(int variantIndex, SceneType sceneType)
    {
        this.sceneType = sceneType;
        for (int i = 0; i < ButtonVariants.Length; i++)
            ButtonVariants[i]?.Active = i == variantIndex;

        if (ButtonVariants.ElementAtOrDefault(variantIndex) != null)
            index = variantIndex;
    }

    public void DisableAllVariants() => SetVariantEnable(-1, sceneType);

    public void SendData(int variantIndex) => index = variantIndex;

    public void SaveVariant(SceneType sceneType) => Prefs.Set(KeyOf(sceneType), index);

    public void LoadVariant(SceneType sceneType) => SetVariantEnable(Prefs.GetInt(KeyOf(sceneType)), sceneType);

    protected override void OnClick()
    {
        Core.Plugins.Tracking.LogEvent(VariantType + "_BUTTON_CLICKED", new Dictionary<string, string>
        {
            ["Button_Name"] = Object.Name,
            ["Scene"] = $"{sceneType}",
            ["Window"] = windowName,
            ["Variant_Number"] = index.ToString(CultureInfo.InvariantCulture)
        });
        base.OnClick();
    }

    private string KeyOf(SceneType scene) => Object.Name + scene;
}
