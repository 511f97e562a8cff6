using System.Text;

namespace Roriv.Engine.Device;

/// <summary>Writes files that only their user can read and that are never seen half written.</summary>
public static class PrivateFile
{
    public static void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    /// <param name="isSpare">
    /// It can be fetched again, so it isn't worth a wait for the disk. Only a power cut can then lose it or leave it empty.
    /// </param>
    public static void Write(string path, ReadOnlySpan<byte> bytes, bool isSpare = false)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var draft = path + ".new";
        File.Delete(draft);
        using (var stream = Open(draft, FileMode.CreateNew))
        {
            stream.Write(bytes);
            stream.Flush(flushToDisk: !isSpare);
        }

        File.Move(draft, path, overwrite: true);
    }

    /// <summary>Opens a file for writing; when that creates it, only its user can read it.</summary>
    public static FileStream Open(string path, FileMode mode, FileShare share = FileShare.Read)
    {
        var options = new FileStreamOptions { Mode = mode, Access = FileAccess.Write, Share = share };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return new FileStream(path, options);
    }
}
