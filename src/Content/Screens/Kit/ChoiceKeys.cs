namespace Kerbline.Content.Screens.Kit;

/// <summary>The keys for pages go through fields side by side, round and round.</summary>
public sealed class ChoiceKeys : Behaviour
{
    public ChoiceGroup group = null!;

    protected override void Frame()
    {
        int way = Shortcut.NextPage.WentDown ? 1 : Shortcut.PreviousPage.WentDown ? -1 : 0;
        if (way == 0 || !group.choices[0].CanBeUsed)
            return;

        int chosen = Array.FindIndex(group.choices, choice => choice.isOn);
        group.choices[(chosen + way + group.choices.Length) % group.choices.Length].isOn = true;
        ScreenSounds.Play(ScreenSounds.Click);
    }
}
