using Roriv.Server.Accounts;
using Roriv.Server.Battles;
using Roriv.Server.Live;
using Roriv.Server.Matches;

namespace Roriv.Server.Tutorials;

/// <summary>Which of the four tutorial battles a player is due, and what becomes of the two scripted ones.</summary>
internal sealed class TutorialBattles(TimedWork work, Action<string> log)
{
    /// <summary>The rival of the scripted battles is a hero whose shots are easy to read.</summary>
    public static Staging Rival { get; } = new(BotHeroes: [8]);

    public static GameMode? ScriptedFor(Player player) => FirstDue(player, GameMode.Tutorial1, GameMode.Tutorial2);

    public static GameMode? HuntFor(Player player) => FirstDue(player, GameMode.Tutorial3, GameMode.Tutorial4);

    public static TutorialTask? TaskOf(GameMode mode) => mode switch
    {
        GameMode.Tutorial1 => TutorialTask.BattleOne,
        GameMode.Tutorial2 => TutorialTask.BattleTwo,
        GameMode.Tutorial3 => TutorialTask.BattleThree,
        GameMode.Tutorial4 => TutorialTask.BattleFour,
        _ => null,
    };

    /// <summary>The first battle counts only with the name that follows it, and the hunts are settled like any battle.</summary>
    public void Follow(Battle battle, Player player)
    {
        var (id, publicId) = (player.Id, player.PublicId);
        if (battle.World.Referee is LessonReferee lessons)
            lessons.StageBegan += stage => log($"{publicId} reaches stage {(int)stage} of the first battle");
        if (battle.World.Referee is DuelReferee duel)
            duel.PupilWon += () => work.Now((store, _) => store.Get(id).Tutorials.Finish(TutorialTask.BattleTwo));
    }

    private static GameMode? FirstDue(Player player, params GameMode[] modes) =>
        modes.Cast<GameMode?>().FirstOrDefault(mode => player.Tutorials.IsPending(TaskOf(mode!.Value)!.Value));
}
