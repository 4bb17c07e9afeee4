using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.Controls;
using VirovovIror.Radio;

namespace VirovovIror.UI;

/// <summary>Stations and songs, for the player to choose. The level rests meanwhile.</summary>
public class RadioWindow : ModalWindow
{
    public RadioScript radioScriptInstance = null!;

    protected override void Initialize()
    {
        base.Initialize();
        radioScriptInstance.DoInit();
    }

    /// <summary>The key that opens it closes it again.</summary>
    protected override void Frame()
    {
        if (IsFocused && !IsInTransition && Bindings.Get(DriverActions.Radio) is { WentDown: true }
            && InterfaceInput.Current is not { HasMovedFocus: true })
        {
            Hide();
        }
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        radioScriptInstance.ResetGraphics();
    }
}
