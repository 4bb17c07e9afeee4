using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.Experience;

namespace VirovovIror.UI;

/// <summary>Presents a vehicle that the player has just got.</summary>
public class NewCarModal : ModalWindow
{
    public Label carName = null!;

    /// <summary>Its children are pictures, named by vehicle id.</summary>
    public Area? vehicleIconParent;

    /// <param name="carNameKey">Text key.</param>
    /// <param name="vehicleType">Id from the vehicle catalogue.</param>
    public virtual void Show(string carNameKey, string vehicleType)
    {
        carName.SetText(carNameKey);
        for (int i = 0; i < vehicleIconParent?.Transform.ChildCount; i++)
        {
            var picture = vehicleIconParent.Transform.Child(i).Object;
            picture.Active = picture.Name == vehicleType;
        }

        Core.GetModule<ExperienceModule>()?.NewVehicle = null;
        Show();
    }
}
