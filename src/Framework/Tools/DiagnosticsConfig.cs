using Velmorin.Data.Config;

namespace Velmorin;

/// <summary>Section for whoever looks for mistakes.</summary>
public class DiagnosticsConfig : ConfigNode
{
    public const string ConfigKey = "diagnostics";

    /// <summary>Errors of callers end what they do; else they are only logged.</summary>
    public bool throwExceptions = true;

    public override string Key => ConfigKey;

    public override bool SupportsGoogleSheets => false;
}
