using Silk.NET.OpenGL;

namespace Kerbline.Engine.Drawing;

/// <summary>Rain and snow that fall round the camera, and the splashes of the drops on the road.</summary>
internal sealed class Weather(GraphicsCard card)
{
    private const int most = 2600, mostSplashes = 900;
    private const float rainSpeed = 9.5f, snowSpeed = 1.4f;

    private readonly uint nothing = card.Gl.GenVertexArray();
    private readonly ShaderProgram program = new(card.Gl, "scene+rain", "rain");
    private readonly ShaderProgram splashes = new(card.Gl, "scene+splash", "splash");

    /// <param name="ground">Height of the road round the camera.</param>
    public void Draw(Surroundings air, float ground)
    {
        var gl = card.Gl;
        gl.Disable(EnableCap.CullFace);
        gl.BlendFuncSeparate(BlendingFactor.SrcAlpha, BlendingFactor.OneMinusSrcAlpha, BlendingFactor.Zero, BlendingFactor.One);
        gl.BindVertexArray(nothing);
        float light = 1 - 0.3f * air.TownLights;
        if (air.Rain > 0)
            DrawSplashes(air.Rain, ground, light);

        program.Use();
        gl.Uniform1(program.Find("shelter"), air.Shelter);
        if (air.Rain > 0)
            Draw(air.Rain, air.Wind - Vector3.UnitY * rainSpeed, length: 0.55f, halfWidth: 0.0035f, new Vector3(0.86f, 0.89f, 0.92f) * light);
        if (air.Snow > 0)
            Draw(air.Snow, air.Wind - Vector3.UnitY * snowSpeed, length: 0.03f, halfWidth: 0.014f, new Vector3(light));
    }

    private void DrawSplashes(float strength, float ground, float light)
    {
        splashes.Use();
        card.Gl.Uniform4(splashes.Find("look"), new Vector4(light, ground, 0, 0));
        card.Gl.DrawArrays(PrimitiveType.Triangles, 0, (uint)(mostSplashes * Math.Clamp(strength, 0, 1)) * 6);
    }

    private void Draw(float strength, Vector3 fall, float length, float halfWidth, Vector3 color)
    {
        var gl = card.Gl;
        gl.Uniform4(program.Find("fall"), new Vector4(fall, length));
        gl.Uniform4(program.Find("look"), new Vector4(color, halfWidth));
        gl.DrawArrays(PrimitiveType.Triangles, 0, (uint)(most * Math.Clamp(strength, 0, 1)) * 6);
    }
}
