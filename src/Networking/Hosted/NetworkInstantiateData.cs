using System.Buffers.Binary;
using System.Text;

namespace Velmorin.Networking.PhotonCore;

/// <summary>An object that exists already, for somebody who comes later. As bytes: most significant first, then the path.</summary>
public readonly record struct NetworkInstantiateData(string resourcePath, Vector3 position, Quaternion rotation, int viewID)
{
    private const int fixedSize = 32;

    public byte[] ToBytes()
    {
        byte[] bytes = new byte[fixedSize + resourcePath.Length];
        ReadOnlySpan<float> numbers =
            [position.X, position.Y, position.Z, rotation.X, rotation.Y, rotation.Z, rotation.W];
        for (int i = 0; i < numbers.Length; i++)
            BinaryPrimitives.WriteSingleBigEndian(bytes.AsSpan(i * 4), numbers[i]);

        BinaryPrimitives.WriteInt32BigEndian(bytes.AsSpan(28), viewID);
        Encoding.ASCII.GetBytes(resourcePath, bytes.AsSpan(fixedSize));
        return bytes;
    }

    /// <summary>Null when it is cut or holds numbers that are none.</summary>
    public static NetworkInstantiateData? FromBytes(ReadOnlySpan<byte> bytes)
    {
        if (bytes.Length < fixedSize)
            return null;

        Span<float> numbers = stackalloc float[7];
        for (int i = 0; i < numbers.Length; i++)
        {
            numbers[i] = BinaryPrimitives.ReadSingleBigEndian(bytes[(i * 4)..]);
            if (!float.IsFinite(numbers[i]))
                return null;
        }

        return new NetworkInstantiateData(
            Encoding.ASCII.GetString(bytes[fixedSize..]),
            new Vector3(numbers[..3]),
            new Quaternion(numbers[3], numbers[4], numbers[5], numbers[6]),
            BinaryPrimitives.ReadInt32BigEndian(bytes[28..]));
    }
}
