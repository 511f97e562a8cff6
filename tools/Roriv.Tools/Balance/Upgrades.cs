using Roriv.Server.Heroes;
using Catalogue = Roriv.Server.Catalogues.Content;

namespace Roriv.Tools.Balance;

/// <summary>What a player has made of his favourite hero.</summary>
/// <param name="Items">The level of each item that the hero's own level brings.</param>
internal sealed record Upgrades(string Name, int Hero, int Items)
{
    public static readonly Upgrades None = new("a new hero", 1, 1);

    /// <summary>When a hero is at the top, his items are usually two thirds of the way there.</summary>
    public static readonly Upgrades Full = new("a top hero", 12, 8);

    public OwnedHero On(int heroId, Catalogue catalogue) => catalogue.TrainedHero(heroId, Hero, Items);
}
