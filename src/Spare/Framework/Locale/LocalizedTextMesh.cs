using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;
using Velmorin.Localization.Internal;
using Velmorin.Utility;

namespace Velmorin.Localization;

/// <summary>A text in the world that follows the player's language. Put it on an object with a <see cref="SignText"/>.</summary>
public sealed class LocalizedTextMesh : Behaviour, ILocalizedLabel
{
    /// <summary>A text's size counts in hundredths of a metre.</summary>
    private const float metresPerUnit = 0.01f;

    private readonly LocalizedLabelController labelController = new();
    private SignText? textMesh;
    private float defaultSize;

    /// <summary>Metres; 0: no limit.</summary>
    public float MaxWidth { get; set; }

    public float MaxHeight { get; set; }

    /// <summary>Key that a template comes with.</summary>
    public string LocaleKey { get; set; } = "";

    public WrapMode Wrapping { get => labelController.wrapMode; set => labelController.wrapMode = value; }

    public TextCaseFormat CaseFormat { get => labelController.caseFormat; set => labelController.caseFormat = value; }

    public bool AlwaysApplyBiDi { get => labelController.alwaysApplyBiDi; set => labelController.alwaysApplyBiDi = value; }

    public void SetText(string key, params string[] parameters) => labelController.SetText(LocaleKey = key, parameters);

    public void SetTextDirectly(string text, params string[] parameters) => labelController.SetNonLocalizedText(text, parameters);

    public void SetParameter(int index, string value) => labelController.SetParameterValue(index, value);

    public void SetParameters(params string[] parameters) => labelController.SetParameters(parameters);

    protected override void Created()
    {
        textMesh = Object.Get<SignText>();
        if (textMesh == null)
        {
            Log.Warning("TextMesh is missing on LocalizedTextMesh!", this);
            return;
        }

        defaultSize = textMesh.Style.Size;
        if (LocaleKey != "")
            labelController.localeKey = LocaleKey;

        labelController.Initialize(this);
    }

    protected override void Switched(bool on)
    {
        if (on)
            labelController.UpdateIfDirty();
    }

    protected override void Destroyed() => labelController.Deinitialize();

    float ILocalizedLabel.MaximumWidth => MaxWidth;

    float ILocalizedLabel.MaximumHeight => MaxHeight;

    float ILocalizedLabel.LineSpacing => textMesh!.Style.LineSpacing;

    int ILocalizedLabel.FontSize => (int)defaultSize;

    bool ILocalizedLabel.Resize => true;

    bool ILocalizedLabel.IsActive => IsWorking && textMesh != null;

    bool ILocalizedLabel.SupportRichText => false;

    Font? ILocalizedLabel.Font
    {
        get => textMesh!.Style.Font;
        set => textMesh!.Style = textMesh.Style with { Font = value };
    }

    SceneObject ILocalizedLabel.Context => Object;

    TextStyle ILocalizedLabel.Style => textMesh!.Style with { Size = defaultSize };

    float ILocalizedLabel.FontPixelScale => metresPerUnit;

    void ILocalizedLabel.ApplyScale(float scale) => textMesh!.Style = textMesh.Style with { Size = defaultSize * scale };

    void ILocalizedLabel.SetText(string text) => textMesh!.Text = text;

    void ILocalizedLabel.Updated() { }
}
