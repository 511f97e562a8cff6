using Roriv.Server.Catalogues;
using Roriv.Server.Requests;

namespace Roriv.Server.Matches;

/// <summary>The two modes on offer: the stable one, and one of the others in turn.</summary>
internal sealed class ModeRotation(ServerSettings settings)
{
    public GameMode Stable => settings.StableMode;

    public GameMode RotatingAt(DateTimeOffset now) => settings.RotatingModes is { Count: > 0 } modes
        ? modes[Math.Abs(Cycle.At(now, settings.RotationPeriod).Number) % modes.Count]
        : Stable;

    public object Describe(DateTimeOffset now) => new
    {
        ExpireTimeSpan = Answer.Duration(Cycle.At(now, settings.RotationPeriod).EndsAt - now),
        Period = Answer.Duration(settings.RotationPeriod),
        AvailableModes = settings.RotatingModes.Count > 0 ? new[] { Stable, RotatingAt(now) } : [Stable],
        SwitchableModes = settings.RotatingModes,
    };
}
