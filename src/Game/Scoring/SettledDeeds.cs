namespace VirovovIror.Scoring;

/// <summary>Which kinds were praised or blamed in the present run. A change gives a new one, so an earlier one can be put back.</summary>
internal sealed class SettledDeeds
{
    private static readonly int count = Enum.GetValues<ComfortPointsType>().Length;

    private readonly bool[] praised = new bool[count];
    private readonly bool[] blamed = new bool[count];

    public bool IsPraised(ComfortPointsType type) => praised[(int)type];

    public bool IsBlamed(ComfortPointsType type) => blamed[(int)type];

    public SettledDeeds WithGoodDeed(ComfortPointsType type) => With(type, isPraised: true, IsBlamed(type));

    /// <summary>Who was blamed for a ritual gets no praise for it any more.</summary>
    public SettledDeeds WithFault(DeedKind kind) => With(kind.Type, kind.IsPraisedOnce || IsPraised(kind.Type), isBlamed: true);

    private SettledDeeds With(ComfortPointsType type, bool isPraised, bool isBlamed)
    {
        int i = (int)type;
        if ((praised[i], blamed[i]) == (isPraised, isBlamed))
            return this;

        var changed = new SettledDeeds();
        praised.CopyTo(changed.praised, 0);
        blamed.CopyTo(changed.blamed, 0);
        (changed.praised[i], changed.blamed[i]) = (isPraised, isBlamed);
        return changed;
    }
}
