namespace VirovovIror.UI;

/// <summary>For advertising signs; there are none.</summary>
public class ShowElementWithAdIconsAvailable : ShowElementWithConditionFullfiled
{
    public override bool IsConditionFullfiled() => false;
}
