namespace Velmorin.Networking.PhotonCore;

/// <summary>One value of this player.</summary>
public sealed class MatchmakingParameter
{
    public MatchmakingParameter(int intValue) => (this.intValue, type) = (intValue, typeof(int));

    public MatchmakingParameter(string stringValue) => (this.stringValue, type) = (stringValue, typeof(string));

    public int intValue { get; }

    public string stringValue { get; } = "";

    public Type type { get; }

    public object Value => type == typeof(int) ? intValue : stringValue;
}
