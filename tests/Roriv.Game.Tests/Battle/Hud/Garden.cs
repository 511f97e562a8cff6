using Roriv.Game.Battle;

namespace Roriv.Game.Tests.Battle.Hud;

/// <summary>A battle in which everybody stands still, with the player in the open.</summary>
internal static class Garden
{
    public static BattleManager Driver => BattleManager.Instance;
    public static InGameUi Controls => Driver.InGameUI;

    public static Playtest With(int hero = 1, int team = 0)
    {
        var game = Playtest.InBattle(new(Hero: hero) { Map = "killpoint-rose-walk", Team = team });
        return game.Place(game.ServerHero, 12.5f, 9.5f).Wait(0.6f);
    }

    /// <summary>The battle's events of one kind, from now on.</summary>
    public static List<T> Record<T>()
    {
        var seen = new List<T>();
        Driver.ReceiveEventsComplete += () => seen.AddRange(Driver.Store.gameEvents.OfType<T>());
        return seen;
    }
}
