using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Kit;

internal static class ControlLook
{
    /// <summary>
    /// A whole window rests while it comes and goes and while another one lies over it. Its controls keep their colours then:
    /// only what is switched off inside the window looks so.
    /// </summary>
    public static ControlState Shown(this Control control, ControlState state)
    {
        if (state != ControlState.Off || !control.Interactive)
            return state;

        for (var step = control.Transform; step != null; step = step.Parent)
        {
            if (step.Object.Get<Window>() != null)
                return ControlState.Normal;

            if (step.Object.Get<ElementGroup>() is { Interactive: false })
                return ControlState.Off;
        }

        return state;
    }
}
