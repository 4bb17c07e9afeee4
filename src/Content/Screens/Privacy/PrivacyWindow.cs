using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Kerbline.Plugins.Outside;
using OBRIN;
using PM;

namespace Kerbline.Content.Screens.Privacy;

/// <summary>Asks before others see the player. Where only one other thing is asked, it speaks of that alone.</summary>
public sealed class PrivacyWindow : ConsentWindow
{
    public Area panel = null!;
    public Area buttons = null!;
    public Label title = null!;
    public Label text = null!;
    public SceneObject faces = null!;

    /// <summary>The name that the others will see; who has none of his own is still called "Guest".</summary>
    public SceneObject ownName = null!;
    public InputField nameField = null!;

    /// <summary>What he may allow besides.</summary>
    public SceneObject more = null!;
    public Switch[] switches = [];

    /// <summary>Of the switches.</summary>
    public ConsentType[] types = [];
    public Label refuse = null!;
    public Label agree = null!;

    /// <summary>What the main button agrees to.</summary>
    private ConsentType subject = ConsentType.multiplayer;

    [Callable]
    public void Agree()
    {
        if (ownName.Active)
        {
            PlayerProfile.ChooseName(nameField.Text);
            Core.Data.SaveAll(); // with the answer, which is never asked for again
        }

        Answer(Answers(isAgreed: true));
    }

    [Callable]
    public void Refuse() => Answer(Answers(isAgreed: false));

    protected override void Initialize()
    {
        base.Initialize();
        nameField.ValueChanged += _ => LeaveName();
    }

    protected override void Present(IReadOnlyList<ConsentType> asked, IReadOnlyDictionary<ConsentType, bool> known)
    {
        subject = asked.Contains(ConsentType.multiplayer) || asked.Count == 0 ? ConsentType.multiplayer : asked[0];
        bool isOthers = subject == ConsentType.multiplayer;
        faces.Active = ownName.Active = more.Active = isOthers;
        nameField.Text = PlayerProfile.myNickname;
        PrivacyScreens.Place(this, isOthers);
        var (name, about) = subject switch
        {
            ConsentType.multiplayer => ("privacyAsk", "privacyAskText"),
            ConsentType.analytics => ("privacyFigures", "privacyFiguresText"),
            ConsentType.advertisements => ("privacyClips", "privacyClipsText"),
            _ => ("privacyShop", "privacyShopText")
        };
        title.SetText(name);
        text.SetText(about);
        refuse.SetText(isOthers ? "privacyAlone" : "privacyRefuse");
        agree.SetText(isOthers ? "privacyGo" : "privacyAgree");
        foreach (var (i, type) in types.Index())
            switches[i].isOn = known.GetValueOrDefault(type);
    }

    /// <summary>He has ended his name with Enter. The next one is for the main button: in the field it would begin to write again.</summary>
    private void LeaveName()
    {
        if (IsEnabled && InterfaceInput.Current?.Focused == nameField.Object)
            firstControl?.Focus();
    }

    private Dictionary<ConsentType, bool> Answers(bool isAgreed)
    {
        var agreements = new Dictionary<ConsentType, bool> { [subject] = isAgreed };
        if (more.Active)
        {
            foreach (var (i, type) in types.Index())
                agreements[type] = switches[i].isOn;
        }

        return agreements;
    }
}
