using System.Text;
using System.Text.RegularExpressions;
using Roriv.Engine.Device;

namespace Roriv.Desktop.Launch;

/// <summary>
/// Writes the log to a plain file, anew at each start. The log of the start before stays beside it. It never throws: a full
/// disk or a locked file is no reason to end a game.
/// </summary>
public sealed partial class LogFile : IDisposable
{
    /// <summary>An error that comes in every frame must not fill the disk.</summary>
    private const long MaxBytes = 8 * 1024 * 1024;

    private readonly Lock gate = new();
    private FileStream? file;
    private long written;

    public LogFile(string path)
    {
        Try(() => File.Move(path, Path.ChangeExtension(path, "previous.log"), overwrite: true));
        Try(() => file = PrivateFile.Open(path, FileMode.Create));
        Log.Written += Write;
        AppDomain.CurrentDomain.UnhandledException += (_, crash) => Log.Error($"{crash.ExceptionObject}");
    }

    public void Dispose()
    {
        Log.Written -= Write;
        Try(() => Interlocked.Exchange(ref file, null)?.Dispose());
    }

    [GeneratedRegex("</?color[^>]*>")]
    private static partial Regex ColourTags();

    private void Write(LogLevel level, string message) => Try(() =>
    {
        if (written >= MaxBytes)
            return;
        var line = Encoding.UTF8.GetBytes(
            $"{DateTime.Now:HH:mm:ss.fff} {level} {ColourTags().Replace(message, "")}{Environment.NewLine}");
        file?.Write(line);
        file?.Flush();
        written += line.Length;
    });

    private void Try(Action work)
    {
        try
        {
            lock (gate)
                work();
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // There is nobody left to tell.
        }
    }
}
