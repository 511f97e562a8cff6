namespace Roriv.Game.Battle.Search;

// Not built yet: the search for a match and its screen.
public sealed class MatchMake : MonoSingleton<MatchMake>
{
    public void OnJoinComplete() { }
}
