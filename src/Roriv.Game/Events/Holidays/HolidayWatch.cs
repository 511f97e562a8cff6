using Roriv.Game.Shop;
using Roriv.Game.Tutorials;

namespace Roriv.Game.Events.Holidays;

/// <summary>
/// Keeps the holiday's button, egg and page up to date, whichever of them is on screen: it asks again at the server's midnight
/// and after a newcomer's gift, and tells them of every answer.
/// </summary>
public sealed class HolidayWatch : Component
{
    public const string Changed = "HolidayChanged";

    private const float StoringDelay = 0.1f;

    private readonly RepeatedRequest request = new();
    private bool wasNewcomer;
    private DateTime? lastDay;

    protected override void OnCreated()
    {
        var connection = SocketIOController.Instance;
        this.Listen(connection, socket => ref socket.GetShopComplete, (Models.Shop _) => CallLater(Announce, StoringDelay));
        this.Listen(connection, socket => ref socket.GetPlayerDataComplete, (PlayerDataModel _) =>
        {
            // A new day may be a new holiday's first, which only the shop's answer can show.
            if (request.Stop())
                ShopManager.Existing?.GetShopData();
            else
                CallLater(Announce, StoringDelay);
        });
        Repeat(Watch, firstDelay: 0.5f, period: 0.5f);
    }

    private static void Announce() => EventManager.Instance.SendGlobalEvent(Changed);

    private void Watch()
    {
        var isNewcomer = TutorialManager.Instance.IsNewcomer;
        var today = HolidayData.HasData ? HolidayData.Now.Date : lastDay;
        if (today > lastDay || (wasNewcomer && !isNewcomer))
            request.Start(this, () => SocketIOController.Instance.GetPlayerData());
        (wasNewcomer, lastDay) = (isNewcomer, today);
    }
}
