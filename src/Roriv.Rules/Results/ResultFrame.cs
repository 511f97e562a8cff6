using System.Text;

namespace Roriv.Rules.Results;

/// <summary>The result of a battle as it travels.</summary>
public sealed class ResultFrame : IWireRecord
{
    public byte mvpPid;
    public readonly List<TeamResult> teams = [];
    public readonly List<ResultPlayers> resultPlayers = [];
    public GameMode mode;

    public void Transfer(Wire wire)
    {
        wire.Byte(ref mvpPid);
        wire.List(teams);
        wire.List(resultPlayers);
        wire.Enum(ref mode);
    }
}

/// <summary>One team's part of a result.</summary>
public sealed class TeamResult : IWireRecord
{
    public byte teamid;
    public List<PlayerResult> players = [];

    public void Transfer(Wire wire)
    {
        wire.Byte(ref teamid);
        wire.List(players);
    }
}

/// <summary>A participant's line in the table of kills.</summary>
public sealed class ResultPlayers : IWireRecord
{
    public byte pid;
    public ushort killCount;
    public ushort deathCount;
    public byte place;

    public void Transfer(Wire wire)
    {
        wire.Byte(ref pid);
        wire.UInt16(ref killCount);
        wire.UInt16(ref deathCount);
        wire.Byte(ref place);
    }
}

/// <summary>A participant's place and what it earned him.</summary>
public sealed class PlayerResult : IWireRecord
{
    public byte pid;

    /// <summary>In team modes 0 is a draw, 1 a win and 2 a loss; in Hunt it is the rank.</summary>
    public byte place;

    public PlayerRewards rewards = new();

    public void Transfer(Wire wire)
    {
        wire.Byte(ref pid);
        wire.Spare(8);
        wire.Byte(ref place);
        rewards = new PlayerRewards
        {
            TrophyPrevious = Unsigned(wire, rewards.TrophyPrevious),
            TrophyNew = Unsigned(wire, rewards.TrophyNew),
            ArenaPrevious = Unsigned(wire, rewards.ArenaPrevious),
            ArenaNew = Unsigned(wire, rewards.ArenaNew),
            HighestArenaPrevious = Unsigned(wire, rewards.HighestArenaPrevious),
            MvpTrophy = Unsigned(wire, rewards.MvpTrophy),
            PassTokens = Unsigned(wire, rewards.PassTokens),
            Quests = Quests(wire, [.. rewards.Quests]),
            Chest = Number(wire, rewards.Chest),
            HasCalendarEventBox = Truth(wire, rewards.HasCalendarEventBox),
            Tournament = Truth(wire, rewards.Tournament is not null) ? Tournament(wire, rewards.Tournament) : null,
        };
    }

    private static List<QuestProgress> Quests(Wire wire, List<QuestProgress> quests)
    {
        foreach (ref var quest in wire.Entries(quests))
        {
            quest = new QuestProgress(
                Number(wire, quest.Goal), Number(wire, quest.GoalType), Number(wire, quest.HeroId),
                (GameMode)Number(wire, (int)quest.Mode), Number(wire, quest.Value), Number(wire, quest.PassToken),
                Number(wire, quest.PreviousValue));
        }

        return quests;
    }

    private static TournamentProgress Tournament(Wire wire, TournamentProgress? known)
    {
        var (points, attempt, icon, id, seconds, name) = known ?? new TournamentProgress(0, 0, "", "", 0, "");
        wire.Byte(ref points);
        wire.Byte(ref attempt);
        wire.Text(ref icon, Encoding.ASCII);
        wire.Text(ref id, Encoding.ASCII);
        wire.Int32(ref seconds);
        wire.Text(ref name, Encoding.UTF8, longLength: true);
        return new TournamentProgress(points, attempt, icon, id, seconds, name);
    }

    private static int Number(Wire wire, int value)
    {
        wire.Int32(ref value);
        return value;
    }

    private static uint Unsigned(Wire wire, uint value) => (uint)Number(wire, (int)value);

    private static bool Truth(Wire wire, bool value)
    {
        wire.Bool(ref value);
        return value;
    }
}
