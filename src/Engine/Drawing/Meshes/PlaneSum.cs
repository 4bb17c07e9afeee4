namespace Kerbline.Engine.Drawing;

/// <summary>Many planes with their weights. It tells how far a place lies from all of them together.</summary>
internal readonly record struct PlaneSum(
    double Weight, double XX, double YY, double ZZ, double XY, double YZ, double ZX, double X, double Y, double Z, double Rest)
{
    public static PlaneSum Of(Vector3 normal, Vector3 place, double weight)
    {
        double x = normal.X, y = normal.Y, z = normal.Z, rest = -(x * place.X + y * place.Y + z * place.Z);
        return new PlaneSum(
            weight, weight * x * x, weight * y * y, weight * z * z, weight * x * y, weight * y * z, weight * z * x,
            weight * x * rest, weight * y * rest, weight * z * rest, weight * rest * rest);
    }

    /// <summary>Mean of the squared distances.</summary>
    public double Distance(Vector3 place)
    {
        double x = place.X, y = place.Y, z = place.Z;
        double sum = XX * x * x + YY * y * y + ZZ * z * z + 2 * (XY * x * y + YZ * y * z + ZX * z * x + X * x + Y * y + Z * z) + Rest;
        return Weight > 0 ? Math.Max(sum, 0) / Weight : 0;
    }

    public static PlaneSum operator +(in PlaneSum a, in PlaneSum b) => new(
        a.Weight + b.Weight, a.XX + b.XX, a.YY + b.YY, a.ZZ + b.ZZ, a.XY + b.XY, a.YZ + b.YZ, a.ZX + b.ZX,
        a.X + b.X, a.Y + b.Y, a.Z + b.Z, a.Rest + b.Rest);
}
