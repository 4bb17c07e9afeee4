using Kerbline.Engine.Developer;
using Kerbline.Engine.Drawing;
using VirovovIror.Traffic;

namespace VirovovIror;

/// <summary>Gives all cars in the traffic another material, one after the other.</summary>
public sealed class ShaderSwitch() : DeveloperPanel("Traffic material")
{
    private static readonly Shading[] shaders = [Shading.Solid, Shading.Flat, Shading.Ground];

    private int index;

    protected override void Draw(PanelTools tools)
    {
        if (!tools.Button($"{shaders[index % shaders.Length]}"))
            return;

        var material = new Material(shaders[++index % shaders.Length]);
        foreach (var body in World.FindAll<TrafficCarBody>())
        {
            foreach (var model in body.Object.GetAllInChildren<Model>())
                model.Material = material;
        }
    }
}
