using Kerbline.Engine.Drawing;

namespace VirovovIror.Cameras;

/// <summary>Its camera sees everything in one material: shapes without colours.</summary>
public class CameraShader : Behaviour
{
    public Material? shader;

    protected override void Switched(bool on) => Object.Get<Camera>()?.ReplaceAll = on ? shader : null;
}
