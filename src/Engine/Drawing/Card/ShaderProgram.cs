using Silk.NET.OpenGL;

namespace Kerbline.Engine.Drawing;

/// <summary>A compiled pair of shaders from the folder Shaders. It lives as long as its graphics card.</summary>
internal sealed class ShaderProgram
{
    /// <summary>Each sampler has one place for all programs, so that textures stay bound from one to the next.</summary>
    private static readonly (string Name, TextureSlot Slot)[] samplers =
    [
        ("picture", TextureSlot.Picture),
        ("pictures", TextureSlot.Stack),
        ("shadowMap", TextureSlot.Shadow),
        ("lampLight", TextureSlot.Lamps),
        ("mirrored", TextureSlot.Mirrored),
        ("letters", TextureSlot.Letters),
        ("shine", TextureSlot.Shine),
        ("soft", TextureSlot.Soft),
        ("depths", TextureSlot.Depths),
    ];

    /// <summary>A switch that adds the shaders of this name in small letters: they call the main part of the others.</summary>
    public const string Pattern = "PATTERN";

    private readonly GL gl;
    private readonly uint program;
    private readonly Dictionary<string, int> uniforms = [];

    /// <param name="vertex">File names without ending; what stands before a "+" comes first.</param>
    /// <param name="switches">Words that the shaders ask for.</param>
    public ShaderProgram(GL gl, string vertex, string fragment, params ReadOnlySpan<string> switches)
    {
        this.gl = gl;
        string head = "#version 330 core\n";
        foreach (string word in switches)
            head += $"#define {word}\n";

        uint first = Compile(ShaderType.VertexShader, head, vertex, ".vert");
        uint second = Compile(ShaderType.FragmentShader, head, fragment, ".frag");
        program = gl.CreateProgram();
        gl.AttachShader(program, first);
        gl.AttachShader(program, second);
        gl.LinkProgram(program);
        gl.DeleteShader(first);
        gl.DeleteShader(second);
        if (gl.GetProgram(program, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidOperationException($"Shaders {vertex} and {fragment} do not fit: {gl.GetProgramInfoLog(program)}");

        uint block = gl.GetUniformBlockIndex(program, "Scene");
        if (block != uint.MaxValue)
            gl.UniformBlockBinding(program, block, 0);

        gl.UseProgram(program);
        foreach (var (name, slot) in samplers)
        {
            int place = gl.GetUniformLocation(program, name);
            if (place >= 0)
                gl.Uniform1(place, (int)slot);
        }
    }

    public void Use() => gl.UseProgram(program);

    /// <summary>-1 for a name that the shaders do not use; setting that does nothing.</summary>
    public int Find(string uniform)
    {
        if (!uniforms.TryGetValue(uniform, out int place))
            uniforms.Add(uniform, place = gl.GetUniformLocation(program, uniform));

        return place;
    }

    private uint Compile(ShaderType type, string head, string name, string ending)
    {
        string[] parts = name.Split('+');
        string source = head;
        for (int i = 0; i < parts.Length; i++)
            source += Read(parts[i] + (i < parts.Length - 1 ? ".glsl" : ending));

        if (head.Contains(Pattern))
            source = source.Replace("void main()", "void surface()") + Read("pattern" + ending);

        uint shader = gl.CreateShader(type);
        gl.ShaderSource(shader, source);
        gl.CompileShader(shader);
        if (gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0)
            throw new InvalidOperationException($"Shader {name}{ending}: {gl.GetShaderInfoLog(shader)}");

        return shader;
    }

    private static string Read(string file)
    {
        using var stream = typeof(ShaderProgram).Assembly.GetManifestResourceStream("Shaders/" + file)
            ?? throw new FileNotFoundException($"The engine has no shader {file}.");
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd();
    }
}
