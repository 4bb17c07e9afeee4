namespace Kerbline.Engine.Drawing;

/// <summary>The dome over everything, drawn behind all solid things.</summary>
internal sealed class Sky(GraphicsCard card)
{
    private readonly ShaderProgram program = new(card.Gl, "scene+copy+sky", "scene+sky");
    private readonly TriangleMesh dome = SkyDome.MakeMesh();
    private CardPicture? clouds;

    public void Draw(Vector3 toSun)
    {
        // The clouds keep the light of the first sun: painting them anew takes as long as several frames.
        clouds ??= CardPicture.Create(card, Textures.CloudWidth, Textures.CloudHeight, Textures.Clouds(toSun), repeats: true, smooth: true);
        clouds.Bind(TextureSlot.Picture);
        program.Use();
        var gl = card.Gl;
        gl.Disable(Silk.NET.OpenGL.EnableCap.CullFace);
        gl.DepthFunc(Silk.NET.OpenGL.DepthFunction.Lequal);
        card.Get(dome).Draw(0, dome.Indices.Length, 0, 1);
        gl.DepthFunc(Silk.NET.OpenGL.DepthFunction.Less);
        gl.Enable(Silk.NET.OpenGL.EnableCap.CullFace);
    }
}
