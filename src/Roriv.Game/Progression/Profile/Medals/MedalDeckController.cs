/*
 * Shows the medals of a player's deck in three places. InitializeMedals keeps the card and the
 * player's id, and SetMedals gives each place the medal that the card has under its index.
 * UpdateEvent runs SetMedals again on the card that is kept.
 */
namespace Roriv.Game.Progression.Profile.Medals;

/// <summary>The three medals that a player shows off.</summary>
public sealed class MedalDeckController : Component
{
    public const string UpdateEvent = "MedalDeckUpdate";

    private readonly MedalDeckPlace[] medalPlaces = [new(0, 112), new(1, 140), new(2, 112)];
    /// <summary>
    /// Starts as an empty card, so an UpdateEvent that comes before InitializeMedals has something
    /// to read.
    /// </summary>
    private MetaDataModel metadata = new();
    private string playerID = "";

    public void InitializeMedals(MetaDataModel card, string playerId)
    {
        (metadata, playerID) = (card, playerId);
        SetMedals();
    }

    protected override Node Build() => Group(
            Group(Kit.Rays(Palette.Sand.WithAlpha(0.3f), 560)).Fill(3).Clipped(24),
            Kit.Caption(Strings.Entry("PlayerProfile", "MedalDeck"), 22).Pin(Anchor.Top, 0, 10),
            Row(gap: 4, medalPlaces).Unmirrored().At(0, -18))
        .With(new Box(Palette.Dusk, 26) { Edge = Palette.Saffron, EdgeWidth = 3 });

    protected override void OnCreated() => this.Listen(UpdateEvent, SetMedals);

    private void SetMedals()
    {
        foreach (var place in medalPlaces)
        {
            var (id, level) = metadata.GetMedal(place.medalIndex);
            place.AddMedal(id, level, playerID);
        }
    }
}
