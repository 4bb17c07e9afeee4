using ImGuiNET;
using Kerbline.Engine.Drawing;

namespace Kerbline.Engine.Developer;

internal sealed class DrawnTools : PanelTools
{
    private const int LongestText = 100_000;
    private const float UsualLetters = 13;

    private readonly Stack<bool> openParts = new(); // true: one that scrolls

    public override bool IsLastHovered => ImGui.IsItemHovered();

    public override void Text(string text, Color? color = null)
    {
        if (color is { } chosen)
            ImGui.PushStyleColor(ImGuiCol.Text, ToVector(chosen));

        ImGui.TextUnformatted(text);
        if (color != null)
            ImGui.PopStyleColor();
    }

    public override bool Button(string label, Vector2 size = default) => ImGui.Button(label, size);

    public override bool Toggle(string label, ref bool value) => ImGui.Checkbox(label, ref value);

    public override bool Slider(string label, ref float value, float least, float most) =>
        ImGui.SliderFloat(label, ref value, least, most);

    public override bool Number(string label, ref int value) => ImGui.InputInt(label, ref value);

    public override bool Field(string label, ref string text, bool severalLines = false) => severalLines
        ? ImGui.InputTextMultiline(label, ref text, LongestText, default)
        : ImGui.InputText(label, ref text, LongestText);

    public override bool Choice(string label, ref int chosen, ReadOnlySpan<string> choices)
    {
        string shown = chosen >= 0 && chosen < choices.Length ? choices[chosen] : "";
        if (!ImGui.BeginCombo(label, shown))
            return false;

        bool isChanged = false;
        for (int index = 0; index < choices.Length; index++)
        {
            if (!ImGui.Selectable(choices[index], index == chosen))
                continue;

            chosen = index;
            isChanged = true;
        }

        ImGui.EndCombo();
        return isChanged;
    }

    public override void Picture(Picture picture, Vector2 size)
    {
        // Pictures begin at the bottom.
        if (Renderer.Card is { } card)
            ImGui.Image((nint)card.Get(picture).Texture, size, Vector2.UnitY, Vector2.UnitX);
    }

    public override void Plot(string label, ReadOnlySpan<float> values, float least, float most)
    {
        float nothing = 0;
        ref float first = ref nothing;
        if (values.Length > 0)
            first = ref System.Runtime.InteropServices.MemoryMarshal.GetReference(values);

        ImGui.PlotLines(label, ref first, values.Length, 0, "", least, most, new Vector2(0, 60));
    }

    public override void SameLine() => ImGui.SameLine();

    public override void At(Rect place)
    {
        ImGui.SetCursorPos(place.Min);
        ImGui.SetNextItemWidth(place.Width);
    }

    public override bool Fold(string title) => ImGui.CollapsingHeader(title);

    public override void Scroll(string name, Vector2 size)
    {
        ImGui.BeginChild(name, size);
        openParts.Push(true);
    }

    public override void Style(Color text, Color background, float fontSize = 0)
    {
        ImGui.PushStyleColor(ImGuiCol.Text, ToVector(text));
        ImGui.PushStyleColor(ImGuiCol.Button, ToVector(background));
        ImGui.PushStyleColor(ImGuiCol.FrameBg, ToVector(background));
        ImGui.SetWindowFontScale(fontSize > 0 ? fontSize / UsualLetters : 1);
        openParts.Push(false);
    }

    public override void End()
    {
        if (!openParts.TryPop(out bool scrolls))
            return;

        if (scrolls)
        {
            ImGui.EndChild();
            return;
        }

        ImGui.PopStyleColor(3);
        ImGui.SetWindowFontScale(1);
    }

    public override void FocusNext() => ImGui.SetKeyboardFocusHere();

    /// <summary>What a panel left open, also by an exception.</summary>
    public void EndAll()
    {
        while (openParts.Count > 0)
            End();
    }

    private static Vector4 ToVector(Color color) => new(color.R, color.G, color.B, color.A);
}
