using System.Text;

namespace NBidi;

/// <summary>Puts text into the order and the letter forms in which it is drawn from left to right.</summary>
internal static class NBidi
{
    public static string LogicalToVisual(string text)
    {
        var visual = new StringBuilder();
        var paragraph = new List<Rune>();
        foreach (var rune in text.Normalize(NormalizationForm.FormC).EnumerateRunes())
        {
            if (BidiClasses.Of(rune) != BidiClass.B)
            {
                paragraph.Add(rune);
                continue;
            }

            Finish();
            visual.Append(rune);
        }

        Finish();
        return visual.ToString();

        void Finish()
        {
            visual.Append(new BidiLine(ArabicShaping.Shape(paragraph)).Visual());
            paragraph.Clear();
        }
    }
}
