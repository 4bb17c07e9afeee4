using ImGuiNET;
using Kerbline.Engine.Hosting;
using Silk.NET.OpenGL;

namespace Kerbline.Engine.Developer;

/// <summary>Draws the triangles that the library of the panels has made.</summary>
internal sealed unsafe class PanelRenderer
{
    private const string VertexShader = """
        #version 330 core
        layout(location = 0) in vec2 place;
        layout(location = 1) in vec2 picturePlace;
        layout(location = 2) in vec4 color;
        uniform mat4 projection;
        out vec2 partOfPicture;
        out vec4 tint;
        void main() {
            partOfPicture = picturePlace;
            tint = color;
            gl_Position = projection * vec4(place, 0, 1);
        }
        """;

    private const string PixelShader = """
        #version 330 core
        in vec2 partOfPicture;
        in vec4 tint;
        uniform sampler2D picture;
        out vec4 color;
        void main() { color = tint * texture(picture, partOfPicture); }
        """;

    private readonly GL gl;
    private readonly uint program, vertexArray, vertices, indices;
    private readonly int projection;

    public PanelRenderer(GL gl)
    {
        this.gl = gl;
        program = gl.CreateProgram();
        gl.AttachShader(program, Compile(ShaderType.VertexShader, VertexShader));
        gl.AttachShader(program, Compile(ShaderType.FragmentShader, PixelShader));
        gl.LinkProgram(program);
        projection = gl.GetUniformLocation(program, "projection");

        vertexArray = gl.GenVertexArray();
        vertices = gl.GenBuffer();
        indices = gl.GenBuffer();
        gl.BindVertexArray(vertexArray);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indices);
        uint size = (uint)sizeof(ImDrawVert);
        gl.VertexAttribPointer(0, 2, VertexAttribPointerType.Float, false, size, (void*)0);
        gl.VertexAttribPointer(1, 2, VertexAttribPointerType.Float, false, size, (void*)8);
        gl.VertexAttribPointer(2, 4, VertexAttribPointerType.UnsignedByte, true, size, (void*)16);
        for (uint attribute = 0; attribute < 3; attribute++)
            gl.EnableVertexAttribArray(attribute);

        gl.BindVertexArray(0);
        UploadLetters();
    }

    public void Draw(ImDrawDataPtr data, GameWindow window)
    {
        Prepare(data);
        for (int list = 0; list < data.CmdListsCount; list++)
        {
            var commands = data.CmdListsRange[list];
            Fill(BufferTargetARB.ArrayBuffer, commands.VtxBuffer.Data, commands.VtxBuffer.Size * sizeof(ImDrawVert));
            Fill(BufferTargetARB.ElementArrayBuffer, commands.IdxBuffer.Data, commands.IdxBuffer.Size * sizeof(ushort));
            for (int index = 0; index < commands.CmdBuffer.Size; index++)
                Draw(commands.CmdBuffer[index], data.FramebufferScale, window);
        }

        gl.Disable(EnableCap.ScissorTest);
        gl.BindVertexArray(0);
    }

    private void Draw(ImDrawCmdPtr command, Vector2 scale, GameWindow window)
    {
        var clip = command.ClipRect * new Vector4(scale, scale.X, scale.Y);
        if (clip.Z <= clip.X || clip.W <= clip.Y)
            return;

        gl.Scissor((int)clip.X, window.PixelHeight - (int)clip.W, (uint)(clip.Z - clip.X), (uint)(clip.W - clip.Y));
        gl.BindTexture(TextureTarget.Texture2D, (uint)command.TextureId);
        gl.DrawElementsBaseVertex(PrimitiveType.Triangles, command.ElemCount, DrawElementsType.UnsignedShort,
            (void*)(command.IdxOffset * sizeof(ushort)), (int)command.VtxOffset);
    }

    private void Prepare(ImDrawDataPtr data)
    {
        gl.Enable(EnableCap.Blend);
        gl.BlendEquation(BlendEquationModeEXT.FuncAdd);
        gl.BlendFunc(BlendingFactor.SrcAlpha, BlendingFactor.OneMinusSrcAlpha);
        gl.Disable(EnableCap.CullFace);
        gl.Disable(EnableCap.DepthTest);
        gl.Enable(EnableCap.ScissorTest);
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.BindSampler(0, 0);
        gl.UseProgram(program);
        var matrix = Matrix4x4.CreateOrthographicOffCenter(0, data.DisplaySize.X, data.DisplaySize.Y, 0, -1, 1);
        gl.UniformMatrix4(projection, 1, false, (float*)&matrix);
        gl.BindVertexArray(vertexArray);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
    }

    private void Fill(BufferTargetARB target, nint data, int bytes) =>
        gl.BufferData(target, (nuint)bytes, (void*)data, BufferUsageARB.StreamDraw);

    private void UploadLetters()
    {
        var fonts = ImGui.GetIO().Fonts;
        fonts.GetTexDataAsRGBA32(out byte* pixels, out int width, out int height, out _);
        uint texture = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, texture);
        gl.TexImage2D(TextureTarget.Texture2D, 0, (int)InternalFormat.Rgba8, (uint)width, (uint)height, 0,
            PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        fonts.SetTexID((nint)texture);
        fonts.ClearTexData();
    }

    private uint Compile(ShaderType type, string source)
    {
        uint shader = gl.CreateShader(type);
        gl.ShaderSource(shader, source);
        gl.CompileShader(shader);
        return shader;
    }
}
