using System.Text.RegularExpressions;
using Roriv.Engine.Device;

namespace Roriv.Desktop.Launch;

/// <summary>Writes the log to a plain file, anew at each start. The log of the start before stays beside it.</summary>
internal sealed partial class LogFile : IDisposable
{
    /// <summary>An error that comes in every frame must not fill the disk.</summary>
    private const long MaxBytes = 8 * 1024 * 1024;

    private readonly StreamWriter writer;

    public LogFile(string path)
    {
        if (File.Exists(path))
            File.Move(path, Path.ChangeExtension(path, "previous.log"), overwrite: true);
        writer = new StreamWriter(PrivateFile.Open(path, FileMode.Create)) { AutoFlush = true };
        Log.Written += Write;
        AppDomain.CurrentDomain.UnhandledException += (_, crash) => Log.Error($"{crash.ExceptionObject}");
    }

    public void Dispose()
    {
        Log.Written -= Write;
        lock (writer)
            writer.BaseStream.Dispose();
    }

    [GeneratedRegex("</?color[^>]*>")]
    private static partial Regex ColourTags();

    private void Write(LogLevel level, string message)
    {
        lock (writer)
        {
            try
            {
                if (writer.BaseStream is { CanWrite: true, Position: < MaxBytes })
                    writer.WriteLine($"{DateTime.Now:HH:mm:ss.fff} {level} {ColourTags().Replace(message, "")}");
            }
            catch (IOException)
            {
                // A full disk is no reason to end a battle.
            }
        }
    }
}
