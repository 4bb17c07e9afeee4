using Kerbline.Engine.Interface;

namespace VirovovIror.UI;

/// <summary>Says by colour and sign to which garage a button leads.</summary>
public class ChangeGarageButton : Behaviour
{
    /// <summary>Null: the sign is enough.</summary>
    public Widget? Arrows;

    /// <summary>Signs by the id of their garage.</summary>
    public SceneObject CarSticker = null!;
    public SceneObject CarTrailerSticker = null!;
    public SceneObject BusSticker = null!;
    public SceneObject SpecialSticker = null!;

    public void ChangeColors(GarageWindowConfig.GarageWindow garage)
    {
        Arrows?.Color = garage.garageColor;
        CarSticker.Active = garage.id == "CAR_GARAGE";
        CarTrailerSticker.Active = garage.id == "CAR_TRAILER_GARAGE";
        BusSticker.Active = garage.id == "BUS_GARAGE";
        SpecialSticker.Active = garage.id == "SPECIAL_GARAGE";
    }
}
