using System.Security.Cryptography;
using System.Text.Json;
using Roriv.Game.Battle;

namespace Roriv.Playtesting;

/// <summary>The ways through the calendar event and the holiday.</summary>
public static class EventPlay
{
    public const string BackdropPath = "/remote/events/tulips.svg";

    /// <summary>A minute into an event of that season, on the third day of a holiday.</summary>
    public static DateTimeOffset During(int season) => new(2026, 3, 1, 11 + season, 1, 0, TimeSpan.Zero);

    extension(Playtest game)
    {
        public Playtest OpenEvent() => game.Click("CalendarEventButton").WaitForEvent();

        public Playtest WaitForEvent() =>
            game.WaitForPage("CalendarEvent").WaitUntil(() => game.IsVisible("EventScroll")).Wait(1);

        public Playtest ScrollEventToEnd() => game.Wheel("EventScroll", -30).Wait(1);

        public Playtest BuySmallKeyPack() => game.Click("SmallKeyPack/Price")
            .WaitForPage("SureToBuyFromCashPopUp").Click("SureToBuyFromCashPopUp/Confirm").Wait(2.5f);

        /// <summary>From the event's page to the rewards on the result page.</summary>
        public Playtest WinEventBattle()
        {
            game.Click("EventBattle").WaitUntil(() => BattleManager.Existing is { isJoinComplete: true }, seconds: 30);
            var match = game.TakeOverBattle().Match;
            match.World.Referee.End(match.HeroOf(game.PlayerId).Team);
            return game.SeeResult();
        }

        public Playtest OpenSkin(int heroId, int skinId)
        {
            game.Click("HeroesButton").Wait(1).Click($"Hero {heroId}").Wait(1);
            for (var i = 0; i < skinId; i++)
                game.Click("NextSkin").Wait(1);
            return game;
        }

        /// <summary>Takes everything out of the bundle that is about to open, and leaves it.</summary>
        public Playtest EmptyBundle()
        {
            game.WaitForPage("BundleReward");
            for (var taps = 0; taps < 100 && game.Wait(0.6f).TopPage is "BundleReward" or "Reward"; taps++)
            {
                if (((string[])["BundleReward/Select", "BundleReward/Exit"]).FirstOrDefault(game.CanClick) is { } button)
                    game.Click(button);
                else
                    game.ClickAt(Screen.Size / 2);
            }

            return game;
        }

        public Playtest BreakEgg()
        {
            for (var i = 0; i < 5; i++)
                game.Wait(1.2f).Click("Egg");
            return game.WaitForPage("HolidayBundlePopUp");
        }

        /// <summary>Before start-up: the asset host lists the first season's backdrop at 2 MiB. Gives its bytes.</summary>
        public byte[] OfferLargeBackdrop()
        {
            var drawing = game.Server.Get(BackdropPath)!.Body;
            byte[] padded = [.. drawing, .. Enumerable.Repeat((byte)' ', 2 * 1024 * 1024 - drawing.Length)];
            var hash = Convert.ToHexStringLower(SHA256.HashData(padded));
            var file = new { Name = "events/tulips.svg", Size = padded.Length, Sha256 = hash };
            game.Wires.Files["/remote/catalog.json"] =
                JsonSerializer.SerializeToUtf8Bytes(new { Labels = new { CalendarEvent_1 = new[] { file } } });
            return game.Wires.Files[BackdropPath] = padded;
        }
    }
}
