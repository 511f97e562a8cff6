namespace Roriv.Game.Framework.Feedback;

/// <summary>The parts that a duration shows: days, hours, minutes, seconds. <see cref="Auto"/> shows the largest two.</summary>
public enum TimerType { Auto, DHMS, HMS, MS, S, DHM, DH, D }
