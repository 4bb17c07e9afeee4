/// <summary>For enumerations whose values are bits.</summary>
public static class EnumFlags
{
    /// <summary>One shared bit is enough; the language's own test wants them all.</summary>
    public static bool HasFlag(Enum e, Enum flag)
    {
        ArgumentNullException.ThrowIfNull(flag);
        if (flag.GetType() != e.GetType())
            throw new ArgumentException($"The type of the given flag is not of type {e.GetType()}", nameof(flag));

        return (Bits(e) & Bits(flag)) != 0;
    }

    public static bool HasFlag(int e, int flag) => (e & flag) != 0;

    /// <summary>The named values but 0 whose bits are all set, in order.</summary>
    public static IEnumerable<Enum> GetFlags(Enum input) =>
        Enum.GetValues(input.GetType()).Cast<Enum>().Where(member => Bits(member) != 0 && input.HasFlag(member));

    private static long Bits(Enum value) =>
        value.GetTypeCode() == TypeCode.UInt64 ? (long)Convert.ToUInt64(value) : Convert.ToInt64(value);
}
