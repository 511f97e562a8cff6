/*
 * Offers the stops for the hero list, the detail page, upgrades and items. List prepares the
 * player and opens the list, Detail goes on from there to hero 1, and the stops click further or
 * open the detail page with data of their own. Gold and gems are passed down through both, so that
 * a stop can make the same upgrade end differently by leaving the player short.
 */
using Roriv.Server;

namespace Roriv.Tools.Tour.Stops;

/// <summary>The hero list, the detail page and the upgrades.</summary>
internal sealed class HeroStops : IStops
{
    public IEnumerable<Stop> Stops =>
    [
        new("heroes-list", setup => List(setup)),
        new("heroes-list-locked", setup => List(setup).Wait(1).Wheel("Hero 1", -30)),
        new("heroes-detail", setup => Detail(setup)),
        new("heroes-detail-skin", setup => Detail(setup).Click("NextSkin")) { SettleSeconds = 2 },
        new("heroes-detail-locked", setup => List(setup).Open("CharacterDetail", new CharacterDetailPageData(8, 0, false))),
        new("heroes-detail-coming", setup => List(setup).Open("CharacterDetail", new CharacterDetailPageData(10, 0, true))),
        new("heroes-detail-skin-coming",
            setup => List(setup).Open("CharacterDetail", new CharacterDetailPageData(5, 2, false))),
        new("heroes-upgrade", setup => Detail(setup).Click("Upgrade")),
        new("heroes-upgrade-gems", setup => Detail(setup, gold: 10).Click("Upgrade").Click("Confirm")),
        new("heroes-upgrade-shop", setup => Detail(setup, gold: 10, gems: 0).Click("Upgrade").Click("Confirm")),
        new("heroes-level-up", setup => Detail(setup).Click("Upgrade").Click("Confirm")) { SettleSeconds = 1.6f },
        new("heroes-item", setup => Detail(setup).Click("Item MainWeapon")),
        new("heroes-item-locked", setup => Detail(setup).Click("Item 7")),
        new("heroes-item-level-up", setup => Detail(setup).Click("Item MainWeapon").Click("Confirm")) { SettleSeconds = 1.4f },
    ];

    private static Playtest Detail(Setup setup, int gold = 900, int gems = 50) =>
        List(setup, gold, gems).Click("Hero 1").WaitForPage("CharacterDetail");

    private static Playtest List(Setup setup, int gold = 900, int gems = 50)
    {
        // Hero 1 is looked up rather than added, so a new player must already own him.
        var game = Playtest.InLobby(
            player =>
            {
                (player.Gold, player.Gems) = (gold, gems);
                (player.Heroes[1].Level, player.Heroes[1].Cards, player.Heroes[1].Items["MainWeapon"].Cards) = (3, 44, 15);
                // The remainder keeps levels low for high ids: hero 6 gets level 6 and 54 cards,
                // hero 16 gets level 4 and 144 cards. Ids that are multiples of 12 would come out
                // at level 0.
                Array.ForEach([2, 3, 5, 6, 16], id => player.AddHero(id, level: id % 12).Cards = 9 * id);
            },
            setup with { Happenings = Happenings.Releases });

        // One who is still far off is shown without his face.
        var secret = Data.Instance.SCaches.FindHero(18)!;
        (secret.comingSoon, secret.releaseTime) = (true, Clock.Now.AddDays(90));
        // The page is opened last, after hero 18 has been changed in the client's cache, so that
        // the list is built from the changed data.
        return game.Open("CharacterSelect", true);
    }
}
