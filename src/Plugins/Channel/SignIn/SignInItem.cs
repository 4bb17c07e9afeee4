using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Plugins.Channel;

/// <summary>A day on the calendar: signed, open, or still to come.</summary>
public sealed class SignInItem : Behaviour
{
    /// <summary>One of the two is there.</summary>
    public PictureWidget ItemBg = null!;
    public SceneObject ItemNowBg = null!;

    /// <summary>What can be done on it now.</summary>
    public SceneObject ItemTigGroup = null!;
    public Label ItemTigText = null!;
    public Button button = null!;

    /// <summary>Which day.</summary>
    public Label ItemText = null!;

    /// <summary>Signed.</summary>
    public SceneObject ItemComGroup = null!;

    /// <summary>What it brings, while it can be signed.</summary>
    public Label ItemNumText = null!;

    /// <summary>From 1.</summary>
    [Copied(false)]
    public int index
    {
        get;
        set
        {
            field = value;
            ItemText.SetText("signDay", $"{value}");
        }
    }

    /// <summary>Coins.</summary>
    [Copied(false)]
    public int num
    {
        get;
        set
        {
            field = value;
            ItemNumText.SetTextDirectly($"{value}");
        }
    }

    /// <summary>It can be signed.</summary>
    [Copied(false)]
    public bool isClick
    {
        get;
        set
        {
            field = value;
            ItemTigGroup.Active = ItemNumText.Transform.Parent!.Object.Active = button.Enabled = value;
        }
    }

    /// <summary>Today; else it is made up for.</summary>
    [Copied(false)]
    public bool isNow
    {
        get;
        set
        {
            field = value;
            (ItemNowBg.Active, ItemBg.Object.Active) = (value, !value);
            ItemTigText.SetText(value ? "signNow" : "signMissed");
        }
    }

    public bool isRepair => isClick && !isNow;

    [Copied(false)]
    public bool isSignIn
    {
        get;
        set
        {
            field = value;
            ItemComGroup.Active = value;
            if (value)
                isClick = false;
        }
    }

    /// <summary>Drawn whole.</summary>
    public Picture Bg { set => (ItemBg.Picture, ItemBg.KeepAspect) = (value, true); }

    public Color BgColor { set => ItemBg.Color = value; }

    /// <summary>The player signs it.</summary>
    public event Action<SignInItem>? Pressed;

    [Callable]
    public void openSingIn()
    {
        if (isClick)
            Pressed?.Invoke(this);
    }
}
