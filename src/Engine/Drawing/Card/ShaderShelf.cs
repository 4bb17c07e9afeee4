using Silk.NET.OpenGL;

namespace Kerbline.Engine.Drawing;

/// <summary>All programs that draw surfaces, each in the versions that weather and time of day need. Compiled at their first use.</summary>
internal sealed class ShaderShelf(GL gl)
{
    private readonly Dictionary<(SurfaceKind, Air), ShaderProgram> programs = [];
    private readonly ShaderProgram shadow = new(gl, "scene+copy+shadow", "shadow");

    /// <summary>Draws only depth.</summary>
    public ShaderProgram Shadow => shadow;

    public ShaderProgram Get(SurfaceKind kind, Air air)
    {
        if (!IsLit(kind))
            air = Air.Plain;
        else if (kind is not (SurfaceKind.Ground or SurfaceKind.FarGround))
            air &= ~Air.Wet;

        if (kind is SurfaceKind.FarLeaves or SurfaceKind.FarGround)
            air &= ~Air.Shadow;

        if (!programs.TryGetValue((kind, air), out var program))
            programs.Add((kind, air), program = Make(kind, air));

        return program;
    }

    private ShaderProgram Make(SurfaceKind kind, Air air)
    {
        var (name, word) = kind switch
        {
            SurfaceKind.Solid => ("solid", ""),
            SurfaceKind.Matte => ("solid", "MATTE"),
            SurfaceKind.Textured => ("textured", ""),
            SurfaceKind.CutOut => ("textured", "CUT"),
            SurfaceKind.Leaves => ("leaves", ""),
            SurfaceKind.FarLeaves => ("leaves", "FAR"),
            SurfaceKind.Facade => ("facade", ""),
            SurfaceKind.Ground or SurfaceKind.FarGround => ("ground", ""),
            SurfaceKind.Water => ("water", ""),
            SurfaceKind.SoftShadow => ("patch", ""),
            SurfaceKind.Letters => ("solid", "LETTERS"),
            SurfaceKind.Flat => ("flat", ""),
            SurfaceKind.Glass => ("solid", "BLEND"),
            SurfaceKind.SeeThrough => ("textured", "BLEND"),
            SurfaceKind.Glow => ("flat", "ADD"),
            _ => ("shine", ""),
        };
        List<string> words = word == "" ? [] : [word];
        if (air.HasFlag(Air.Shadow))
            words.Add("SHADOW");
        if (air.HasFlag(Air.Night))
            words.Add("NIGHT");
        if (air.HasFlag(Air.Wet))
            words.Add("WET");
        if (air.HasFlag(Air.Indoors))
            words.Add("INDOORS");
        if (air.HasFlag(Air.Pattern))
            words.Add(ShaderProgram.Pattern);

        return new ShaderProgram(gl, "scene+copy+" + name, IsLit(kind) ? "scene+light+" + name : name, [.. words]);
    }

    private static bool IsLit(SurfaceKind kind) => kind is < SurfaceKind.SoftShadow or SurfaceKind.Letters or SurfaceKind.Glass or SurfaceKind.SeeThrough;
}
