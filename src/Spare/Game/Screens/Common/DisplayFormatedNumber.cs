using Velmorin.UI;

namespace VirovovIror.UI;

/// <summary>Writes a number in the way of the player's region.</summary>
public class DisplayFormatedNumber : Behaviour
{
    /// <summary>Null: the one beside this component.</summary>
    public Label? label;

    /// <summary>The label has a text with a place for the number.</summary>
    public bool asParameter;
    public int number;
    public string format = "n0";

    protected override void Created()
    {
        label ??= Object.Get<Label>();
        if (asParameter)
            label?.SetParameter(0, number.ToString(format));
        else
            label?.SetTextDirectly(number.ToString(format));
    }
}
