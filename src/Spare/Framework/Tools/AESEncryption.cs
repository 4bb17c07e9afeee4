using System.Security.Cryptography;
using System.Text;

/// <summary>
/// Locks texts with a pass phrase. A wrong phrase or a changed text is noticed. Each call takes some tenths of a second on
/// purpose: that is what makes guessing dear.
/// </summary>
public static class AESEncryption
{
    private const byte version = 1;
    private const int rounds = 600_000;
    private const int keySize = 32;
    private const int saltSize = 16;
    private const int nonceSize = 12;
    private const int tagSize = 16;
    private const int headSize = 1 + saltSize + nonceSize + tagSize;

    /// <summary>Base64 of version, salt, nonce, check value and locked text. Different each time.</summary>
    public static string Encrypt(string plainText, string password)
    {
        ArgumentNullException.ThrowIfNull(plainText);
        ArgumentException.ThrowIfNullOrEmpty(password);

        byte[] plain = Encoding.UTF8.GetBytes(plainText);
        byte[] whole = new byte[headSize + plain.Length];
        whole[0] = version;
        var (salt, nonce, tag, locked) = Parts(whole);
        RandomNumberGenerator.Fill(salt.Span);
        RandomNumberGenerator.Fill(nonce.Span);
        using var cipher = Cipher(password, salt.Span);
        cipher.Encrypt(nonce.Span, plain, locked.Span, tag.Span);
        return Convert.ToBase64String(whole);
    }

    public static bool TryDecrypt(string cipherText, string password, out string plainText)
    {
        plainText = "";
        if (string.IsNullOrEmpty(cipherText) || string.IsNullOrEmpty(password))
            return false;

        try
        {
            byte[] whole = Convert.FromBase64String(cipherText);
            if (whole.Length < headSize || whole[0] != version)
                return false;

            var (salt, nonce, tag, locked) = Parts(whole);
            byte[] plain = new byte[locked.Length];
            using var cipher = Cipher(password, salt.Span);
            cipher.Decrypt(nonce.Span, locked.Span, tag.Span, plain);
            plainText = Encoding.UTF8.GetString(plain);
            return true;
        }
        catch (Exception e) when (e is FormatException or CryptographicException)
        {
            Log.InfoFormat("A locked text cannot be opened: {0}", e.Message);
            return false;
        }
    }

    private static AesGcm Cipher(string password, ReadOnlySpan<byte> salt) =>
        new(Rfc2898DeriveBytes.Pbkdf2(password, salt, rounds, HashAlgorithmName.SHA256, keySize), tagSize);

    private static (Memory<byte> Salt, Memory<byte> Nonce, Memory<byte> Tag, Memory<byte> Locked) Parts(Memory<byte> whole) => (
        whole.Slice(1, saltSize),
        whole.Slice(1 + saltSize, nonceSize),
        whole.Slice(1 + saltSize + nonceSize, tagSize),
        whole[headSize..]);
}
