using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Kit;

/// <summary>Takes Enter and the pad's main button for controls that have no use for them, such as value bars.</summary>
public sealed class MainAction : Element, ISubmitTarget
{
    public Button button = null!;

    public void Submitted() => button.Submitted();
}
