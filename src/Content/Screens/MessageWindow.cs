using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI.DefinedWindows;

namespace Kerbline.Content.Screens;

/// <summary>Gives the buttons of a dialog their looks, since each question has another number of them.</summary>
public sealed class MessageWindow : MessageDialogWindow
{
    /// <summary>Where there is no picture.</summary>
    public IconWidget sign = null!;

    /// <summary>
    /// The last one is the main button and has the focus, unless it does harm; the first one answers to the back key.
    /// </summary>
    public void DressButtons()
    {
        PlateButton[] shown =
            [.. buttons.Select(each => each.button).OfType<PlateButton>().Where(button => button.Object.Active)];
        for (int i = 0; i < shown.Length; i++)
        {
            bool isMain = i == shown.Length - 1;
            shown[i].Become(isMain ? ButtonLook.Main : ButtonLook.Second);
            shown[i].Wish(height: isMain ? 88 : 80, least: isMain ? 300 : Style.SecondLeast);
            var sign = shown[i].Object.GetInChildren<KeySign>(inactiveToo: true)!;
            sign.Shortcut = isMain ? Shortcut.Confirm : Shortcut.Back;
            sign.Object.Active = isMain ? !IsGrave : i == 0;
        }

        firstControl = IsGrave ? shown.FirstOrDefault() : shown.LastOrDefault();
    }

    protected override void ContentChanged()
    {
        DressButtons();
        sign.Object.Active = picture!.Picture == null;
    }
}
