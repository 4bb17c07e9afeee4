using Silk.NET.OpenGL;

namespace Kerbline.Engine.Drawing;

/// <summary>
/// Lets a driver that draws with the processor begin with what it has got, while the rest of the picture is prepared. Does nothing
/// on a graphics card.
/// </summary>
internal sealed class HandOver(GraphicsCard card)
{
    /// <summary>Lists of work that the driver may have begun while much was loaded. It has 64; once all are in use, it waits at each.</summary>
    private const int lists = 40;

    /// <summary>Calls after which the lists of the last round are surely done.</summary>
    private const int pause = 60;

    private readonly GL gl = card.Gl;
    private readonly uint nothing = card.Gl.GenVertexArray();
    private readonly ShaderProgram program = new(card.Gl, "screen", "shadow");
    private int picturesMade, calls = pause;

    /// <summary>Only between solid things. Changes the program.</summary>
    public void Now()
    {
        if (!card.IsProcessor)
            return;

        // Finished lists stay with the driver until new work takes them over. When a surface looks into a picture that any of them has
        // drawn, say the shadow map, the driver waits until everything is done. So work that looks into nothing comes first. New pictures
        // may have left their lists anywhere.
        gl.BindVertexArray(nothing);
        gl.DepthFunc(DepthFunction.Never);
        gl.FrontFace(FrontFaceDirection.Ccw);
        program.Use();
        int left = 1;
        if (calls++ >= pause && picturesMade != card.PicturesMade)
            (left, calls, picturesMade) = (lists, 0, card.PicturesMade);

        for (; left > 0; left--)
        {
            gl.Flush();
            gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
        }

        gl.DepthFunc(DepthFunction.Less);
    }
}
