namespace Roriv.Server.Battles.Clients;

/// <summary>Puts the state of a world into the records that clients get.</summary>
internal static class Reports
{
    public static JoinAnswer Join(World world, GameMode mode, IEnumerable<HumanSeat> seats)
    {
        var data = new BattleInitData
        {
            modeTime = (ushort)world.Referee.ModeTime,
            overTime = (ushort)world.Rules.OvertimeSeconds,
            gameTime = world.Time,
            interpolationInterval = Motion.Interval,
            boostItems = [.. world.Stations.Where(station => station.Item is not null).Select(station => station.Describe())],
        };
        world.Heroes.ForEach(hero => hero.Introduce(data));
        foreach (var seat in seats)
            data.players[seat.Hero.Pid].playerTick = seat.Tick;
        foreach (var pet in world.Heroes.SelectMany(world.PetsOf).Select(pet => pet.Describe()))
            (data.pets[pet.petInitData.pid], data.petsInitData[pet.petInitData.pid]) = (pet.battleInitPet, pet.petInitData);

        return new JoinAnswer { map = MapOf(world, mode), initialData = data, lastEventId = world.Events.LastIdBeforeFlights };
    }

    public static StatusFrame Snapshot(World world, ushort tick)
    {
        var frame = new StatusFrame(world.Rules.Mode) { tick = tick };
        frame.status.gameTime = world.Time;
        frame.status.gameEndState = world.Referee.IsOver;
        frame.status.towers = world.Towers;
        foreach (var fighter in world.Fighters)
        {
            if (fighter is HeroFighter)
                frame.status.players[fighter.Pid] = fighter.Status();
            else if (fighter.IsAlive)
                frame.status.pets[fighter.Pid] = fighter.Status();
        }

        world.Referee.Describe(frame);
        return frame;
    }

    /// <param name="deserted">Says whether a hero's person had left by the end.</param>
    public static BattleOutcome Outcome(World world, BattleSetup setup, Predicate<HeroFighter> deserted)
    {
        var referee = world.Referee;
        var seats = world.Heroes.ConvertAll(hero => new SeatOutcome(
            hero.Pid, hero.Seat, referee.PlaceOf(hero), referee.Points[hero.Team],
            hero.Tally.Kills, hero.Tally.Deaths, hero.Tally.Damage, hero.Tally.Healing, hero.Tally.Revives, deserted(hero))
        {
            Activity = (hero.Tally.Steps, hero.Tally.Shots),
        });
        var outcome = new BattleOutcome(setup, seats, MvpPid: 0, TimeSpan.FromSeconds(world.Time));
        var best = seats.MaxBy(seat =>
            (outcome.PlaceOf(seat) == 1, seat.Place == 1, !seat.Deserted, world.Heroes[seat.Pid - 1].Tally.Merit))!;
        return outcome with { MvpPid = best.Pid };
    }

    /// <param name="receiver">
    /// Only his quests and his tournament are told: a client drops the others, and together they would not fit a datagram.
    /// </param>
    public static ResultFrame Result(byte? receiver, BattleOutcome outcome, IReadOnlyDictionary<byte, PlayerRewards> rewards)
    {
        var frame = new ResultFrame { mvpPid = outcome.MvpPid, mode = outcome.Setup.Mode };
        frame.teams.AddRange(outcome.Seats.GroupBy(seat => seat.Seat.Team).OrderBy(team => team.Key)
            .Select(team => new TeamResult { teamid = (byte)team.Key, players = [.. team.Select(Entry)] }));
        frame.resultPlayers.AddRange(outcome.Seats.Select(seat =>
            new ResultPlayers
            {
                pid = seat.Pid,
                killCount = (ushort)seat.Kills,
                deathCount = (ushort)seat.Deaths,
                place = (byte)outcome.PlaceOf(seat),
            }));
        return frame;

        PlayerResult Entry(SeatOutcome seat) => new()
        {
            pid = seat.Pid,
            place = (byte)outcome.PlaceOf(seat),
            rewards = !rewards.TryGetValue(seat.Pid, out var earned)
                ? new PlayerRewards { TrophyPrevious = (uint)seat.Seat.Trophies, TrophyNew = (uint)seat.Seat.Trophies }
                : seat.Pid == receiver ? earned : earned with { Quests = [], Tournament = null },
        };
    }

    private static Map MapOf(World world, GameMode mode)
    {
        var design = world.Map;
        var blocks = new MapBlock[design.Width, design.Height];
        for (var x = 0; x < design.Width; x++)
        {
            for (var y = 0; y < design.Height; y++)
            {
                var type = world.Terrain.TypeAt(x, y);
                blocks[x, y] = new MapBlock { blockType = type, data = design.PictureAt(x, y, type) };
            }
        }

        return new Map
        {
            width = (byte)design.Width,
            height = (byte)design.Height,
            gameMode = mode,
            blocks = blocks,
            towers = world.Towers,
            spawnPoints = world.Heroes.ConvertAll(hero => new SpawnPoint
            {
                teamId = (byte)hero.Team,
                playerTeamIndex = (byte)hero.TeamIndex,
                postion = hero.Home - new Vector2(0.5f),
            }),
        };
    }
}
