using Velmorin.UI;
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

    protected override void OnWillShow()
    {
        base.OnWillShow();
        radioScriptInstance.ResetGraphics();
    }
}
