using Kerbline.Content.Measures;
using Kerbline.Engine.Drawing;

namespace Kerbline.Measure;

/// <summary>Which meshes the triangles of a picture belong to.</summary>
internal static class Triangles
{
    private const int WarmUp = 30;

    [Example("rush-hour", "which meshes a picture and its shadows consist of, the largest first; any scene or mission")]
    public static IEnumerable<Figure> Measure(string name)
    {
        using var game = Stage.Open(name, pictures: true);
        game.Step(WarmUp);
        DrawnShares.Start();
        game.Step();
        var shares = DrawnShares.Read();
        foreach (var picture in shares.GroupBy(share => share.Picture).OrderByDescending(group => group.Sum(share => share.Triangles)))
        {
            yield return new Figure(picture.Key, picture.Sum(share => share.Triangles),
                $"triangles, {picture.Sum(share => share.Corners)} corners, {picture.Sum(share => share.Calls)} calls");
            foreach (var share in picture)
                yield return new Figure($"    {share.Mesh}", share.Triangles, $"triangles, {share.Corners} corners, {share.Copies} copies in {share.Calls} calls");
        }
    }
}
