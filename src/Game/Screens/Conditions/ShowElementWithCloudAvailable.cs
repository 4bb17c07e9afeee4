using Velmorin.Data.Preferences;

namespace VirovovIror.UI;

/// <summary>Where progress is kept outside of this device, too.</summary>
public class ShowElementWithCloudAvailable : ShowElementWithConditionFullfiled
{
    public override bool IsConditionFullfiled() => Core.Data.IsPersistanceSupported(Persistence.CloudName);
}
