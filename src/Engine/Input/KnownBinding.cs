namespace Kerbline.Engine.Input;

/// <summary>A binding as the list of all of them keeps it.</summary>
internal sealed class KnownBinding : Binding
{
    private readonly InputSource[] defaults;

    public KnownBinding(string name, ReadOnlySpan<InputSource> defaults)
    {
        Name = name;
        this.defaults = defaults.ToArray();
        Group.Sources = this.defaults;
    }

    public SourceGroup Group { get; } = new();

    public override string Name { get; }

    public override IReadOnlyList<InputSource> Sources { get => Group.Sources; set => Group.Sources = value; }

    public override IReadOnlyList<InputSource> Defaults => defaults;

    public override float Value => Group.Value;

    public override bool IsDown => Group.IsDown;

    public override bool WentDown => Group.WentDown;

    public override bool WentUp => Group.WentUp;

    public override InputSource? Held
    {
        get
        {
            var sources = Group.Sources;
            for (int i = 0; i < sources.Count; i++)
            {
                if (sources[i].Value > 0.5f)
                    return sources[i];
            }

            return null;
        }
    }

    public override InputSource? For(InputDevice device)
    {
        var sources = Group.Sources;
        for (int i = 0; i < sources.Count; i++)
        {
            if (sources[i].Device == device)
                return sources[i];
        }

        return null;
    }
}
