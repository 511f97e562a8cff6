using Roriv.Server.Accounts;
using Roriv.Server.Catalogues;
using Roriv.Server.Pass;
using Roriv.Server.Profiles;

namespace Roriv.Server.Community;

/// <param name="Names">One for each resident, in the order of their numbers.</param>
/// <param name="HeroLevels">The trophies from which they have their heroes at each level; likewise the items.</param>
/// <param name="Avatars">They wear the avatars from 1 to this; the banners likewise.</param>
internal sealed record ResidentRules(
    string[] Names, int LeastTrophies, int MostTrophies, int[] HeroLevels, int[] ItemLevels, int Avatars, int Banners)
{
    public int HeroLevelAt(int trophies) => HeroLevels.Count(threshold => threshold <= trophies);

    public int ItemLevelAt(int trophies) => ItemLevels.Count(threshold => threshold <= trophies);
}

/// <summary>The bots that inhabit the game: the same ones in battles, among friends, on boards and in clans.</summary>
internal sealed class Residents
{
    private const double SkinChance = 0.25, PassChance = 0.15;

    private readonly Content content;
    private readonly Dictionary<string, Resident> byId;

    public Residents(Content content)
    {
        this.content = content;
        int[] ranks = new Random(0).Shuffled(Enumerable.Range(0, content.Residents.Names.Length));
        All = [.. ranks.Select((rank, i) => new Resident(i + 1, MakeAccount(i + 1, standing: rank / (ranks.Length - 1.0))))];
        byId = All.ToDictionary(resident => resident.Id);
    }

    /// <summary>In the order of their numbers, which says nothing of their strength.</summary>
    public IReadOnlyList<Resident> All { get; }

    public Resident? Find(string id) => byId.GetValueOrDefault(id);

    public Resident? FindByPublicId(string publicId) => All.FirstOrDefault(resident => resident.Account.PublicId == publicId);

    /// <param name="standing">From 0 for the weakest to 1 for the strongest.</param>
    private Player MakeAccount(int number, double standing)
    {
        var (rules, dice) = (content.Residents, new Random(number * number * 31));

        // Most are near the bottom, as people are, so that a newcomer meets many of his own kind.
        double share = (0.03 * standing) + (0.97 * Math.Pow(standing, 3));
        var account = new Player
        {
            Id = Resident.IdPrefix + number,
            PublicId = $"bot{number:0000}",
            Name = rules.Names[number - 1],
            Trophies = rules.LeastTrophies + (int)Math.Round(share * (rules.MostTrophies - rules.LeastTrophies)),
        };
        account.UnlockEverything();
        account.Road.Reach(account.Trophies);
        account.Pass.Subscription = dice.NextDouble() < PassChance ? Subscription.Premium : Subscription.Free;
        account.Profile.Avatars.Fill([1 + dice.Next(rules.Avatars)], slots: 1);
        account.Profile.Banners.Fill([1 + dice.Next(rules.Banners)], slots: 1);
        account.Profile.Equip(content.Accounts.Cosmetics);
        AddHeroes(account, experience: Math.Sqrt(share), dice);
        CountBattles(account.Record, account.Trophies, dice);
        return account;
    }

    private void AddHeroes(Player account, double experience, Random dice)
    {
        int[] heroIds = dice.Shuffled(content.Heroes.Keys)[..(3 + (int)(experience * (content.Heroes.Count - 3)))];
        foreach (var (i, heroId) in heroIds.Index())
        {
            // He has come less far with each hero than with the one before.
            var hero = content.TrainedHero(heroId, account.Trophies * (heroIds.Length - i) / heroIds.Length);
            account.Heroes[heroId] = hero;
            hero.Trophies = (account.Trophies + heroIds.Length - 1 - i) / heroIds.Length;
            if (dice.NextDouble() < SkinChance && content.Heroes[heroId].Skins.Count > 0)
                account.AddSkin(heroId, hero.SelectedSkin = dice.Pick([.. content.Heroes[heroId].Skins.Keys]));
        }

        account.SelectedHero = heroIds[0];
    }

    private static void CountBattles(BattleRecord record, int trophies, Random dice)
    {
        record.Wins = 1 + (trophies / dice.Next(4, 8));
        record.Losses = record.Wins * dice.Next(50, 95) / 100;
        record.Draws = record.Wins / dice.Next(8, 20);
        record.Mvps = record.Wins / dice.Next(3, 6);
        record.Kills = (record.Wins + record.Losses) * dice.Next(20, 45) / 10;
    }
}
