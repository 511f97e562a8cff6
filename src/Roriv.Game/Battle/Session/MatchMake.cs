namespace Roriv.Game.Battle.Session;

// Not built yet: the search for a match and its screen.
public sealed class MatchMake : MonoSingleton<MatchMake>;
