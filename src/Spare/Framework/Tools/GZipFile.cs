using System.IO.Compression;

namespace Keshel.Compress.GZip;

/// <param name="fileSize">Bytes of the file that is read.</param>
/// <param name="processSize">Bytes worked through so far; equal to the other one at the end.</param>
public delegate void ProgressDelegate(long fileSize, long processSize);

/// <summary>
/// Packs and unpacks single files. The result takes its name only when it is complete; after a failure there is none.
/// </summary>
public static class GZipFile
{
    private const int blockSize = 4096;

    public static void Compress(string inpath, string outpath, ProgressDelegate? progress = null) =>
        Convert(inpath, outpath, progress, (source, target) => (source, new GZipStream(target, CompressionLevel.Optimal)));

    /// <exception cref="InvalidDataException">The file is no packed one, or it is damaged.</exception>
    public static void DeCompress(string inpath, string outpath, ProgressDelegate? progress = null) =>
        Convert(inpath, outpath, progress, (source, target) => (new GZipStream(source, CompressionMode.Decompress), target));

    /// <summary>On a worker, which also calls the progress. A failure stands in the operation and in the log.</summary>
    public static Operation CompressAsync(string inpath, string outpath, ProgressDelegate? progress = null) =>
        Background.Run(_ => Done(() => Compress(inpath, outpath, progress)));

    public static Operation DeCompressAsync(string inpath, string outpath, ProgressDelegate? progress = null) =>
        Background.Run(_ => Done(() => DeCompress(inpath, outpath, progress)));

    private static void Convert(
        string inpath,
        string outpath,
        ProgressDelegate? progress,
        Func<Stream, Stream, (Stream Source, Stream Target)> wrap)
    {
        string unfinished = outpath + ".part";
        try
        {
            using (var input = File.OpenRead(inpath))
            using (var output = File.Create(unfinished))
            {
                var (source, target) = wrap(input, output);
                using (source)
                using (target)
                    Copy(source, target, input, progress);
            }

            File.Move(unfinished, outpath, overwrite: true);
        }
        finally
        {
            File.Delete(unfinished);
        }
    }

    private static void Copy(Stream source, Stream target, FileStream input, ProgressDelegate? progress)
    {
        long size = input.Length;
        byte[] block = new byte[blockSize];
        for (int count; (count = source.Read(block)) > 0;)
        {
            target.Write(block, 0, count);
            progress?.Invoke(size, input.Position);
        }

        progress?.Invoke(size, size);
    }

    private static bool Done(Action work)
    {
        work();
        return true;
    }
}
