using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Kit;

/// <summary>Takes Enter and the pad's main button for controls that have no use for them, such as value bars.</summary>
public sealed class MainAction : Element, ISubmitTarget
{
    public Button button = null!;

    /// <summary>Main buttons that take its place while it is not there.</summary>
    public Button[] others = [];

    public void Submitted() => (button.CanBeUsed ? button : Array.Find(others, other => other.CanBeUsed) ?? button).Submitted();
}
