namespace Kerbline.Plugins.Tests.Manager;

/// <summary>The same clock, so much later.</summary>
internal sealed class Later(TimeProvider clock, TimeSpan wait) : TimeProvider
{
    public override DateTimeOffset GetUtcNow() => clock.GetUtcNow() + wait;
}
