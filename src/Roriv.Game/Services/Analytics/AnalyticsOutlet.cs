using System.Text;
using System.Text.Json;
using Roriv.Engine.Device;

namespace Roriv.Game.Services.Analytics;

/// <summary>One call to an outside service.</summary>
public sealed record ServiceCall(string Service, string Operation, string Name, IReadOnlyDictionary<string, object?> Values);

/// <summary>Where the calls of the analytics backends and trackers go.</summary>
public interface IAnalyticsOutlet
{
    static IAnalyticsOutlet Current =>
        Runtime.OptionalService<IAnalyticsOutlet>() ?? Runtime.Provide<IAnalyticsOutlet>(new AnalyticsFile());

    void Send(ServiceCall call);
}

/// <summary>No outside service is linked in: each call becomes a line of a file in the data folder.</summary>
public sealed class AnalyticsFile : IAnalyticsOutlet
{
    public const string Name = "analytics.jsonl";

    public void Send(ServiceCall call)
    {
        try
        {
            Directory.CreateDirectory(Machine.DataFolder);
            using var file = PrivateFile.Open(Path.Combine(Machine.DataFolder, Name), FileMode.Append);
            file.Write(Encoding.UTF8.GetBytes(JsonSerializer.Serialize(call) + "\n"));
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or ArgumentException)
        {
            Log.Warning($"The analytics event {call.Name} was lost: {failure.Message}");
        }
    }
}
