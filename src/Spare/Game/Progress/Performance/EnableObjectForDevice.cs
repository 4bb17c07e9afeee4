namespace Performance;

/// <summary>Its object is there on large screens only, or on small ones.</summary>
public class EnableObjectForDevice : Behaviour
{
    public bool enabledInHD;

    protected override void Started() => Object.Active = Util.IsScreenHD() == enabledInHD;
}
