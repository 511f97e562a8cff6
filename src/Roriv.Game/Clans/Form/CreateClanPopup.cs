/*
 * Shows the founding price and asks for consent; the clan itself is created by the confirm
 * callback that the form passes along.
 */
namespace Roriv.Game.Clans.Form;

/// <summary>Asks before a clan is paid for.</summary>
public sealed class CreateClanPopup : QuestionPopUp
{
    private static PurchasePrice Price => ClanManager.ClanGeneralSetting.CreateClanPrice;

    protected override Node BuildView() =>
        Question("Clan", "Found", Column(gap: 12, Kit.Emblem("clan"), Amount.Of(Price.Currency, Price.Cost ?? 0, 68)));
}
