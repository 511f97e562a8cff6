using Roriv.Game.Lobby.Progress;
using Roriv.Game.Shop;

namespace Roriv.Game.Events.Tournaments.Detail;

public sealed partial class TournamentDetailPanelController
{
    private const float ActionsHeight = 140;

    private readonly TournamentLeaderboard leaderboard = new();
    private readonly Image modeIcon = Kit.Image(null, 72);
    private readonly Label modeName = Kit.Title("", 28).Sized(190, 40);
    private readonly Hearts hearts = new(72);
    private readonly HeartNote heartNote = new(26);
    private readonly ItemPriceLabel recoveryPrice = new ItemPriceLabel(72) { Tone = Palette.Pistachio }.Wide(220);
    private BattleButtonUI battleButton = null!;
    private Node recovery = null!;
    private Node root = null!;

    protected override Node Build()
    {
        recovery = Row(gap: 14, Kit.Icon("heart", 68).Holding(Kit.Title($"+{TournamentRules.FullHearts}", 26)), recoveryPrice);
        return Group(root = Column(gap: 16,
            leaderboard.Fill(),
            Row(gap: 16,
                Column(gap: 2, modeIcon, modeName).Wide(220).FillHeight().With(Outlined(Palette.Turquoise)),
                Column(gap: 6, hearts, recovery.Named("Recharge"), heartNote).Fill().With(Outlined(Palette.Edge)),
                battleButton = new BattleButtonUI(ShowMatchMake)).Tall(ActionsHeight).FillWidth()).Fill().Hidden());
    }

    private static Box Outlined(Color edge) => Kit.PanelGround().Set(ground => ground.Edge = edge);

    /// <summary>The hearts, or in their place the price of new ones.</summary>
    private void SetDetailButton(bool comeFromBuy)
    {
        recovery.SetActive(slot.SellsHearts);
        hearts.SetActive(!slot.SellsHearts);
        heartNote.Show(slot, () => askAgain.Request(this));
        if (slot.SellsHearts)
            recoveryPrice.Init(slot.chargingFee!, BuyTournamentChanceButton);
        else if (comeFromBuy)
            hearts.Refill(slot.attempt);
        else
            hearts.Show(slot.attempt);
    }
}
