/*
 * Tests RewardGiver directly, without a server or requests. The catalogue is loaded once and
 * shared, while the giver and the player are new for each test, so what one test hands out does
 * not reach the other. Fixed seeds make the random choices repeatable.
 */
using Roriv.Server.Accounts;
using Roriv.Server.Catalogues;
using Roriv.Server.Chests;
using Roriv.Server.Requests;
using Roriv.Server.Rewards;

namespace Roriv.Server.Tests.Progress;

public sealed class RewardGiverTests
{
    private static readonly Content Content = Content.In(new ServerOptions().ContentFolder);

    private readonly RewardGiver giver = new(Content, new ChestFiller(Content, new Random(1)), new Random(1));
    private readonly Player player = new() { Id = "id", PublicId = "public", Name = "Arash" };

    [Fact]
    public void Mystery_boxes_give_each_cosmetic_once_and_then_gold()
    {
        var all = Content.MysteryBox.Candidates.ToHashSet();
        // Single also asserts that a box holds exactly one reward.
        Reward Open() => Assert.Single(giver.Give(player, new Reward(RewardType.MysteryBox)).Details!);

        // Opens as many boxes as there are cosmetics. The sets can be equal only if no cosmetic
        // came twice, since a duplicate would leave another one missing.
        Assert.Equal(all, all.Select(_ => Open()).ToHashSet());
        Assert.Equal(Reward.Gold(Content.MysteryBox.Gold), Open());
        // The total equals one payment of gold, so none of the earlier boxes paid gold as well.
        Assert.Equal(Content.MysteryBox.Gold, player.Gold);
    }

    [Fact]
    public void A_lobby_theme_is_owned_once()
    {
        var theme = new Reward(RewardType.LobbyTheme) { Id = 3 };

        Assert.Equal(3, (int)Answer.Keys(giver.Give(player, theme).ToWire())["Value"]!["LobbyThemeId"]!);
        Assert.Equal([3], player.Profile.LobbyThemes.Owned);
        // The second copy is turned into gold, because the theme is already owned.
        Assert.Equal(RewardType.Gold, giver.Give(player, theme).Type);
    }
}
