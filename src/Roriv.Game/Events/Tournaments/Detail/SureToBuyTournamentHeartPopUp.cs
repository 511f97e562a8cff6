using Roriv.Game.Shop;
using static Roriv.Game.Events.Tournaments.TournamentLook;

namespace Roriv.Game.Events.Tournaments.Detail;

/// <summary>The hearts are gone: it offers new ones where they are for sale, and closes when a free one is due.</summary>
public sealed class SureToBuyTournamentHeartPopUp : QuestionPopUp
{
    private readonly Hearts hearts = new(130);
    private readonly Label description = Kit.Paragraph("", 34).Wide(720);
    private readonly HeartNote recoveryTimer = new(34);
    private readonly ItemPriceLabel price = new ItemPriceLabel(96) { Tone = Palette.Pistachio }.Wide(Kit.AnswerWidth);

    public override void ShowPage(object? data)
    {
        if (data is not TournamentBuyHeartData { tournament: var tournament } offer)
            return;

        base.ShowPage(offer.callBacks);
        description.Phrase = TournamentText(tournament.chargingFee is null ? "HeartsWait" : "HeartsOffer");
        hearts.Show(tournament.chargingFee is null ? 0 : TournamentRules.FullHearts);
        recoveryTimer.Show(tournament, CloseIfOpen);
        price.SetActive(tournament.chargingFee is not null);
        if (tournament.chargingFee is { } fee)
            price.Init(fee, Confirm);
    }

    protected override Node BuildView() => Kit.PopUp(TournamentText("HeartsTitle"), onClose: Back,
        Group(Kit.Glow(Palette.Pomegranate.Base.WithAlpha(0.6f), 320), hearts).Sized(460, 150),
        description,
        Kit.Pill(64, Kit.Icon("clock", 40), recoveryTimer),
        Row(gap: 28, Kit.PlainButton(TournamentText("Wait"), Back).Wide(Kit.AnswerWidth).Named("Cancel"), price));

    private void CloseIfOpen()
    {
        if (isActivated)
            Back();
    }
}
