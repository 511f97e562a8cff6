namespace Roriv.Game.Events.Tournaments;

/// <summary>What follows from a tournament's record and the clock.</summary>
internal static class TournamentFacts
{
    public static STournament Store => Data.Instance.STournament;

    /// <summary>Every answer replaces the records, so what is to last is written into the one that is listed now.</summary>
    public static TournamentSlot? Listed(string id) =>
        Store.tournamentsSlot.tournamentSlots.Find(slot => slot.tournamentId == id);

    public static bool IsMe(string playerId) => playerId == Data.Instance.SPlayerProfile.player.id;

    extension(BaseTournamentSlot slot)
    {
        public bool HasEnded => slot.endDate <= Clock.Now;

        /// <summary>Some physical prize is drawn among several places.</summary>
        public bool HasDraw => slot.tournamentLotteryRewards.Exists(prize => prize.startPlace != prize.endPlace);

        /// <summary>None for a mode that this version doesn't know.</summary>
        public GameModeType? ModeLook => VisualDataMenu.Instance.GameModesData.gameModeTypes.Find(look => look.type == slot.mode);

        /// <summary>By their first places.</summary>
        public List<PrizeBand> PhysicalBands =>
            [.. slot.tournamentLotteryRewards.Select(PrizeBand.Of).OrderBy(band => band.StartPlace)];

        public List<PrizeBand> RewardBands => [.. slot.tournamentRewards.Select(PrizeBand.Of).OrderBy(band => band.StartPlace)];

        /// <summary>Where there is room for one kind only, physical prizes go before the game's own.</summary>
        public List<PrizeBand> BestBands => slot.tournamentLotteryRewards.Count > 0 ? slot.PhysicalBands : slot.RewardBands;
    }

    extension(TournamentSlot slot)
    {
        public bool IsComing => slot.startDate > Clock.Now;

        public bool SellsHearts => slot is { attempt: < 1, chargingFee: not null };

        /// <summary>A heart is missing, and returns before the last second.</summary>
        public bool AwaitsHeart =>
            slot.attempt != TournamentRules.FullHearts && slot.nextRechargeTime < slot.endDate.AddSeconds(-1);
    }
}
