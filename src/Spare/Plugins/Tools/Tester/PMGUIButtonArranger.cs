namespace PM;

/// <summary>
/// Places for buttons, row by row from the upper left, in pixels. Sizes are shares of the picture. When it is full, narrower ones begin again
/// at its top.
/// </summary>
public sealed class PMGUIButtonArranger
{
    private const float Full = 0.9999f;

    private float buttonHeightRatio, startHeightRatio;

    public PMGUIButtonArranger(int buttonsInRow, float buttonHeightRatio, float startHeightRatio) =>
        SetParameters(buttonsInRow, buttonHeightRatio, startHeightRatio);

    public int buttonsInRow { get; private set; }

    /// <summary>Its upper left corner.</summary>
    public Vector2 lastButtonPosRatio { get; private set; }

    private float buttonWidthRatio => 1f / buttonsInRow;

    public void SetParameters(int buttonsInRow, float buttonHeightRatio, float startHeightRatio) =>
        (this.buttonsInRow, this.buttonHeightRatio, this.startHeightRatio) = (buttonsInRow, buttonHeightRatio, startHeightRatio);

    public void RecalculateGrid(int buttonsInRow) => this.buttonsInRow = buttonsInRow;

    public Rect FirstButton()
    {
        lastButtonPosRatio = new Vector2(0, startHeightRatio);
        return LastButton();
    }

    public Rect NextButton()
    {
        SkipButton();
        return LastButton();
    }

    /// <summary>Its place stays empty.</summary>
    public void SkipButton()
    {
        lastButtonPosRatio = GetNextPosRatio();
        if (lastButtonPosRatio.Y < Full)
            return;

        lastButtonPosRatio = Vector2.Zero;
        buttonsInRow++;
    }

    public Vector2 GetNextPosRatio() => lastButtonPosRatio.X + buttonWidthRatio < Full
        ? lastButtonPosRatio + new Vector2(buttonWidthRatio, 0)
        : new Vector2(0, lastButtonPosRatio.Y + buttonHeightRatio);

    private Rect LastButton() => PMUtils.MakeRect(lastButtonPosRatio.X, lastButtonPosRatio.Y, buttonWidthRatio, buttonHeightRatio);
}
