using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>Measures of a wheel, and its meshes. The outside looks to the right, the origin lies in the hub.</summary>
internal interface IWheelShape
{
    double Radius { get; }

    double Width { get; }

    double Rim { get; }

    Mesh Build(string name);
}
