using Kerbline.Content.Look;
using Kerbline.Engine.Interface;
using Velmorin;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Kit;

/// <summary>A button of the board: its plate, caption and icon follow its state.</summary>
public class PlateButton : Button, IFocusShape
{
    public ButtonLook look;
    public PlateWidget plate = null!;
    public Label? caption;
    public IconWidget? icon;

    /// <summary>What the button says beside its caption.</summary>
    public Label? note;

    /// <summary>Empty: it stays silent.</summary>
    [KeyOf(KeyKind.Sound)]
    public string soundKey = ScreenSounds.Click;

    /// <summary>Enter here does what the screen's main button says.</summary>
    public bool isMainAction;

    /// <summary>Chosen, for instance the page that is open.</summary>
    public bool IsChosen
    {
        get;
        set
        {
            field = value;
            Dress(State);
        }
    }

    /// <summary>Shows this state whatever it really is; for pictures of all states.</summary>
    public ControlState? ShownState { get; set; }

    Area IFocusShape.MarkedArea => Area;

    public virtual float MarkGap => look switch { ButtonLook.ListRow => 5, ButtonLook.Card => 6, _ => 9 };

    float IFocusShape.MarkRadius => plate.Style.Radius;

    /// <summary>Changes what the button is for, and all its parts with it.</summary>
    public void Become(ButtonLook newLook)
    {
        look = newLook;
        bool isMain = look == ButtonLook.Main;
        if (caption != null)
        {
            caption.Style = isMain ? Style.MainCaption : Style.SecondCaption;
            caption.Color = isMain ? Palette.Ink : Palette.Text;
        }

        if (Object.GetInChildren<KeySign>(inactiveToo: true) is { } sign)
            (sign.Look, sign.Height) = KeySign.On(look);

        Dress(this.Shown(State));
    }

    /// <summary>After its parts were added.</summary>
    public void Dress() => Dress(ShownState ?? ControlState.Normal);

    protected override void OnClick()
    {
        ScreenSounds.Play(soundKey);
        base.OnClick();
    }

    protected override void StateChanged(ControlState state, bool atOnce) => Dress(ShownState ?? this.Shown(state));

    protected virtual void Dress(ControlState state)
    {
        if (plate == null)
            return;

        plate.Style = Style.Button(look, state);
        float scale = state == ControlState.Pressed ? Style.PressedScale : 1;
        Transform.LocalScale = new Vector3(scale, scale, 1);
        if (icon != null)
            icon.Color = IconColor(state);

        if (look != ButtonLook.Icon)
            Cover(state == ControlState.Off ? Style.OffCover : 1);
    }

    /// <summary>All but the note: it may say why the button is off.</summary>
    private void Cover(float opacity)
    {
        if (note == null)
        {
            Cover(Object, opacity);
            return;
        }

        for (int i = 0; i < Transform.ChildCount; i++)
        {
            if (Transform.Child(i).Object is var part && part != note.Object)
                Cover(part, opacity);
        }
    }

    private static void Cover(SceneObject part, float opacity)
    {
        if (opacity < 1 || part.Get<ElementGroup>() != null)
            part.GetOrAdd<ElementGroup>().Opacity = opacity;
    }

    private Color IconColor(ControlState state) => look switch
    {
        ButtonLook.Main => Palette.Ink,
        ButtonLook.Second => Palette.Main,
        ButtonLook.Icon => Palette.Text.WithAlpha(state == ControlState.Off ? Style.OffCover : 1),
        ButtonLook.ListRow when !IsChosen && state is ControlState.Normal or ControlState.Off => Palette.SoftText,
        ButtonLook.ListRow => Palette.Main,
        ButtonLook.Row when IsChosen => Palette.Main,
        _ => Palette.SoftText,
    };
}
