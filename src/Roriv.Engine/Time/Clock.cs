namespace Roriv.Engine.Time;

public static class Clock;
