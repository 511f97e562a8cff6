using Roriv.Server;
using Roriv.Server.Accounts;
using Roriv.Server.Tutorials;

namespace Roriv.Playtesting;

public sealed partial class Playtest
{
    /// <summary>The first launch of a player who is to be taught the game, with all else that may come up in it.</summary>
    public static Playtest AsNewcomer(Setup? setup = null) => Launch((setup ?? new()) with { Happenings = Happenings.All });

    /// <summary>A pupil's game at its very start, with all before that task behind him and paid for.</summary>
    public static Playtest AtLesson(TutorialTask task, Action<Player>? arrange = null, Setup? setup = null) => LoggingIn(player =>
    {
        player.Tutorials.Begin();
        player.Tutorials.FinishAllBefore(task);
        player.Trophies = task > TutorialTask.BattleFour ? 12 : task > TutorialTask.BattleThree ? 6 : 0;
        if (task == TutorialTask.BattleReward)
            player.Chests.Add(ChestType.SmallBox);
        if (task > TutorialTask.BattleReward)
        {
            player.AddHero(2);
            player.Heroes[1].Cards = player.Heroes[1].Items["MainWeapon"].Cards = 10;
        }

        arrange?.Invoke(player);
    }, setup);
}
