namespace Roriv.Game.Battle.Session;

// Not built yet: the search for a match and its screen.
public sealed class MatchMake : MonoSingleton<MatchMake>
{
    public bool enableMatchMake;

    public void SetState(bool state, Action? cancelMatchMake) => enableMatchMake = state;
}
