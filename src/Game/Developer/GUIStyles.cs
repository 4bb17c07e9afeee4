namespace VirovovIror;

/// <summary>Colours of texts in developer panels.</summary>
public static class GUIStyles
{
    public static readonly Color NormalText = new(1, 1, 1);
    public static readonly Color WarningText = new(1, 0.92f, 0.016f);
    public static readonly Color ErrorText = new(1, 0, 0);
}
