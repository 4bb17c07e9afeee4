namespace Kerbline.Engine.Input;

/// <summary>Several sources that do the same; the strongest counts.</summary>
internal sealed class SourceGroup
{
    private InputSource[] sources = [];
    private bool wasDown;

    public IReadOnlyList<InputSource> Sources
    {
        get => sources;
        set => sources = [.. value];
    }

    public float Value
    {
        get
        {
            float most = 0;
            foreach (var source in sources)
                most = Math.Max(most, source.Value);

            return most;
        }
    }

    public bool IsDown => Value > 0.5f;

    public bool WentDown => !wasDown ? IsDown || AnyWentDown() : WasPressedAnew();

    public bool WentUp => !IsDown ? wasDown || AnyWentDown() : wasDown && WasPressedAnew();

    /// <summary>Once a frame, after everybody has asked: what is held now is no news in the next one.</summary>
    public void Remember() => wasDown = IsDown;

    public void Take()
    {
        foreach (var source in sources)
            source.Take();
    }

    private bool AnyWentDown()
    {
        foreach (var source in sources)
        {
            if (source.WentDown)
                return true;
        }

        return false;
    }

    /// <summary>Let go and pressed again between two frames: nothing that is held now was held before.</summary>
    private bool WasPressedAnew()
    {
        bool anew = false;
        foreach (var source in sources)
        {
            if (source.WentDown)
                anew = true;
            else if (source.Value > 0.5f)
                return false;
        }

        return anew;
    }
}
