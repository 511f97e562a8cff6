/*
 * Puts emojis and sprays into a player's deck, and sells those he lacks. Both requests are first
 * read into a Slot, which picks the emoji or spray collection and does the filling and describing
 * for either kind. Refusals pass through Describe as well, so they carry the deck too.
 */
using Roriv.Server.Accounts;
using Roriv.Server.Catalogues;
using Roriv.Server.Logs;
using Roriv.Server.Profiles;
using Roriv.Server.Requests;
using Roriv.Server.Rewards;

namespace Roriv.Server.Cosmetics;

/// <summary>The emojis and sprays that a player takes into battle. Every answer names the slot and the whole deck.</summary>
internal sealed class DeckRequests(Content content)
{
    private const int Gems = 450;

    public void Register(Router router)
    {
        router.ForPlayer("ChangeEmojiAndSprayDeck", Change);
        router.ForPlayer("BuyEmojiAndSpray", Buy);
    }

    private static object Change(Request request)
    {
        var slot = Slot.In(request);
        return slot.Fill(request.Player) ? slot.Describe(request.Player, Answer.Ok) : slot.Refuse(Refusal.Invalid);
    }

    private object Buy(Request request)
    {
        var (player, slot) = (request.Player, Slot.In(request));
        // Noted before the purchase, because Add below changes it and the final status has to tell
        // an old possession from a new one.
        bool isOwned = slot.DeckOf(player).Owned.Contains(slot.Id);
        // An owned item skips this check. A release date of 5 passes for an emoji, but for a spray
        // it becomes -5 and is refused, as is an id that the catalogue lacks.
        if (!isOwned && !IsReleased(slot))
            return slot.Refuse(Refusal.Invalid);
        if (!isOwned && !player.SpendGems(Gems))
            return slot.Refuse(Refusal.NotEnough);

        // Add is false for an item he had already, so only a real purchase is logged. It also
        // precedes Fill, so that Choose finds the item among the owned ones.
        if (slot.DeckOf(player).Owned.Add(slot.Id))
            RewardLog.Write(request, new Reward(slot.Type) { Id = slot.Id }, Origin.ForGems(Place.Shop, Gems));
        return slot.Fill(player) ? slot.Describe(player, Answer.Status(already: isOwned)) : slot.Refuse(Refusal.Invalid);
    }

    /// <summary>An emoji's date is an age, while a spray's is a time to come.</summary>
    private bool IsReleased(Slot slot) => content.Verbatim["emojis-and-sprays"].GetProperty($"{slot.Type}s").EnumerateArray().Any(
        item => item.GetProperty("Id").GetInt32() == slot.Id
            && item.GetProperty("ReleaseDate").GetInt64() * (slot.Type == RewardType.Emoji ? 1 : -1) >= 0);

    /// <summary>A slot of a deck, and the item that is to go into it.</summary>
    private sealed record Slot(RewardType Type, int Index, int Id)
    {
        /// <summary>
        /// The deck's name must match exactly, capitals included. Index and Id are taken as sent,
        /// and Fill's result tells whether they were accepted.
        /// </summary>
        public static Slot In(Request request) => new(
            request.Payload.Text("DeckType") switch
            {
                "Emoji" => RewardType.Emoji,
                "Spray" => RewardType.Spray,
                _ => throw new MalformedRequest("DeckType"),
            },
            request.Payload.Int("DeckIndex"),
            request.Payload.Int("Id"));

        public Collection DeckOf(Player player) => Type == RewardType.Emoji ? player.Profile.Emojis : player.Profile.Sprays;

        public bool Fill(Player player) => DeckOf(player).Choose(Id, Index);

        public Refusal Refuse(Refusal refusal) => refusal.As(request => Describe(request.Player, refusal.Status));

        /// <summary>
        /// The enum's names go out as DeckType and have to stay the words that In reads.
        /// </summary>
        public object Describe(Player player, string status) => Answer.WithTotals(player, new
        {
            Status = status,
            DeckType = Type.ToString(),
            DeckIndex = Index,
            Deck = DeckOf(player).Chosen,
            Emojis = player.Profile.Emojis.Owned,
            Sprays = player.Profile.Sprays.Owned,
        });
    }
}
