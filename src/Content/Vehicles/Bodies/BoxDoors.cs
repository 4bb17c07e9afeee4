using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>The rear of a lorry's box: what the player and those behind him look at for hours. All lines are wide enough to be seen from 30 m.</summary>
internal static class BoxDoors
{
    /// <summary>Width of seams and rods in metres.</summary>
    private const float Line = 0.032f;

    /// <summary>Where the rod of each door stands: 0 is between the doors, 1 their outer edge.</summary>
    private const float Rod = 0.74f;

    /// <param name="opening">Width and height of the two doors.</param>
    /// <param name="middle">Of the doors, on the outside of the box.</param>
    /// <param name="level">0 near, 1 from some distance. Farther away the box is bare.</param>
    public static void Add(MeshBuilder builder, Vector2 opening, Vector3 middle, string company, Finish ink, int level)
    {
        if (level > 1) return;
        float half = opening.X / 2, top = opening.Y / 2;
        builder.Finish = Finishes.Frame;
        Bar(0, 0, Line, opening.Y);
        foreach (int side in new[] { -1, 1 })
        {
            Bar(side * half, 0, Line, opening.Y);
            Bar(0, side * top, opening.X + Line, Line);
        }

        // What the wheels throw up.
        builder.Finish = new Finish(new Color(0.60f, 0.585f, 0.55f));
        Bar(0, -top + 0.15f, opening.X - Line, 0.26f, 0.004f);
        AddReflectors();
        builder.Finish = ink with { Writing = true };
        AddCompany();
        foreach (float x in new[] { -Rod, Rod })
        {
            builder.Finish = Finishes.Steel;
            if (level == 0) builder.Rod(At(x, -top + 0.04f, 0.05f), At(x, top - 0.04f, 0.05f), Line / 2, Line / 2, 6);
            else Bar(x * half, 0, Line, opening.Y - 0.08f, 0.03f);
            if (level > 0) continue;
            foreach (float y in new[] { -top + 0.08f, 0, top - 0.08f }) builder.Box(At(x, y, 0.03f), new(0.10f, 0.07f, 0.05f));
            builder.Finish = Finishes.Black;
            builder.Box(At(x, -top * 0.42f, 0.07f) - new Vector3(MathF.Sign(x) * 0.1f, 0, 0), new(0.26f, 0.045f, 0.03f), 0.008f);
        }

        if (level > 0) return;
        builder.Finish = Finishes.Steel;
        foreach (int side in new[] { -1, 1 })
        {
            for (int i = 0; i < 4; i++) builder.Box(At(side, top * (i * 0.5f - 0.75f), 0.02f), new(0.10f, 0.12f, 0.03f), 0.01f);
        }

        // x from -1 to 1 across the doors.
        Vector3 At(float x, float y, float before) => middle + new Vector3(x * half, y, -before);

        // A word a line, between the rods: smaller letters, or crossed ones, are a blur from where the player looks.
        void AddCompany()
        {
            string[] words = company.Split(' ');
            float height = MathF.Min(0.34f, opening.X * (Rod - 0.08f) / words.Max(word => SolidLetters.Width(word, 1))), line = height * 1.4f;
            for (int i = 0; i < words.Length; i++)
            {
                float y = top * 0.42f + ((words.Length - 1) / 2f - i) * line;
                SolidLetters.Add(builder, words[i], middle + new Vector3(0, y, -0.012f), Vector3.UnitX, Vector3.UnitY, height);
            }
        }

        void AddReflectors()
        {
            const int Count = 12;
            float width = opening.X / Count;
            for (int i = 0; i < Count; i++)
            {
                builder.Finish = i % 2 == 0 ? new Finish(new Color(0.80f, 0.10f, 0.08f)) { Gloss = 0.5f } : Finishes.White;
                Bar(-half + (i + 0.5f) * width, -top - 0.055f, width, 0.07f, 0.012f);
            }
        }

        void Bar(float x, float y, float width, float height, float before = 0.008f)
        {
            Vector3 centre = middle + new Vector3(x, y, -before), across = new(width / 2, 0, 0), up = new(0, height / 2, 0);
            builder.Quad(centre - across - up, centre - across + up, centre + across + up, centre + across - up);
        }
    }
}
