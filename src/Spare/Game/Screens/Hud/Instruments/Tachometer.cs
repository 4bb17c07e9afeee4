using Velmorin;
using Velmorin.Data.Preferences;

namespace VirovovIror.UI;

/// <summary>A row of segments, lit up to a shared value from 0 to 1.</summary>
public class Tachometer : Behaviour
{
    /// <summary>Shared value of this run.</summary>
    [KeyOf(KeyKind.Property)]
    public string propertyName = "";

    /// <summary>In order.</summary>
    public SceneObject[] list = [];

    protected override void Created()
    {
        Show(0);
        var property = Core.Data.GetProperty(propertyName, 0f, Persistence.VolatileName);
        Listen(() => property.ValueChanged += Show, () => property.ValueChanged -= Show);
    }

    private void Show(float share)
    {
        for (int i = 0; i < list.Length; i++)
            list[i].Active = 1f / list.Length * (i + 1) <= share;
    }
}
