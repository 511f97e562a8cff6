using System.Runtime.InteropServices;

namespace Roriv.Tools.Bench;

/// <summary>
/// The time that the calling thread has worked, which other programs hardly change. Only Linux is asked for it.
/// </summary>
internal sealed class ThreadTime : TimeProvider
{
    private const int ThreadClock = 3;
    private const long Nanoseconds = 1_000_000_000;

    public override long TimestampFrequency => OperatingSystem.IsLinux() ? Nanoseconds : base.TimestampFrequency;

    public override long GetTimestamp() => OperatingSystem.IsLinux() && Read(ThreadClock, out var time) == 0
        ? time.Seconds * Nanoseconds + time.Nanoseconds
        : base.GetTimestamp();

    [DllImport("libc", EntryPoint = "clock_gettime")]
    private static extern int Read(int clock, out Time time);

    private readonly record struct Time(nint Seconds, nint Nanoseconds);
}
