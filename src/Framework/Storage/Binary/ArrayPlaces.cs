namespace DataManagement.Binary;

/// <summary>Places in an array of several dimensions.</summary>
internal static class ArrayPlaces
{
    /// <summary>Indexes of the n-th item; the last dimension runs fastest.</summary>
    public static int[] At(Array array, int n)
    {
        int[] place = new int[array.Rank];
        for (int dimension = array.Rank - 1; dimension >= 0; dimension--)
        {
            int length = array.GetLength(dimension);
            place[dimension] = array.GetLowerBound(dimension) + n % length;
            n /= length;
        }

        return place;
    }
}
