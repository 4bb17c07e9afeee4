using Kerbline.Engine.Drawing;

namespace Kerbline.Plugins.Channel;

/// <summary>A look of its own for one day. Whatever is left out stays as the day has it.</summary>
public sealed class SignInData
{
    public Picture? Bg { get; init; }

    public Color BgColor { get; init; }
}
