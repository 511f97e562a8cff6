namespace Roriv.Server.Accounts;

/// <summary>A text message that a real server would have sent.</summary>
public sealed record TextMessage(string Number, string Code);

/// <summary>Where text messages go, since none can be sent: a file in the data folder that only its owner can read.</summary>
public sealed class Outbox
{
    public const string FileName = "outbox.txt";

    private readonly string? folder;

    internal Outbox(string? folder) => this.folder = folder;

    public TextMessage? Latest { get; private set; }

    internal void Send(TextMessage message, DateTimeOffset now)
    {
        Latest = message;
        if (folder == null)
            return;

        var how = new FileStreamOptions { Mode = FileMode.Append, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            how.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;

        using var file = new StreamWriter(Path.Combine(folder, FileName), how);
        file.WriteLine($"{now:u} to {message.Number}: your Roriv code is {message.Code}");
    }
}
