/*
 * Draws the cell of a medal and makes the whole of it a button for OnClickMedal. Build joins the
 * picture with what State returns: a claim plate, a note of completion or a progress bar. CanClaim
 * steers both, so the rays and the bright edge appear together with the plate.
 */
using Roriv.Game.Progression.Roads;

namespace Roriv.Game.Progression.Profile.Medals;

// A wide cell has its title and figures beside the medal; a narrow one only a bar under it.
public sealed partial class MedalController
{
    private const float Radius = 20, MedalSize = 116;

    private bool CanClaim => achievementsController.IsOwn && medal.Unclaimed.Count > 0;

    protected override Node Build()
    {
        var picture = MedalView.Of(medal.Id, medal.Level, MedalSize);
        var content = isWide
            ? Row(gap: 4, picture, Column(gap: 6, Kit.Title(medal.Title, 23).Tall(34).FillWidth(), State()).FillWidth())
            : Column(gap: 0, picture, State());
        var ground = new Box(Palette.Night.WithAlpha(0.4f), Radius)
        {
            Edge = CanClaim ? Palette.Saffron.Light : Palette.Violet,
            EdgeWidth = 3,
        };
        var rays = CanClaim ? Group(Kit.Rays(Palette.Saffron.Light.WithAlpha(0.55f), 380)).Fill(3).Clipped(Radius) : null;
        var cell = Group(rays, content.Padded(isWide ? 6 : 12, 0, 12, 0).Fill()).With(ground).Tall(isWide ? 150 : 176);
        return Kit.Pressable(cell.FillWidth().Named($"Medal {medal.Id}"), OnClickMedal).Node;
    }

    private Node State()
    {
        // Tested first, so that a level waiting to be claimed goes before the note of completion.
        if (CanClaim)
        {
            return Row(gap: 0, Kit.Title(Strings.Entry("PlayerProfile", "Claim"), 22).At(0, Slab.Lip / 2)).Sized(118, 48)
                .With(new Slab(Palette.Pistachio)).Throbbing();
        }

        // The maximum has to be out of the way before the bar, because ProgressText reads the next
        // level and there is none.
        if (medal.IsMax)
            return Kit.Title(Strings.Entry("PlayerProfile", "Complete"), 22).Tinted(Palette.Saffron.Light).Sized(118, 38);

        // fillAmount is also 1 while levels are unclaimed, so another player's medal with such
        // levels has a full bar in the finished tone.
        var tone = medal.fillAmount >= 1 ? Palette.Pistachio : Palette.Turquoise;
        var filler = new ProgressBar(tone, 22) { Value = medal.fillAmount }.FillWidth();
        return Column(gap: 4, filler, isWide ? Kit.Caption(medal.ProgressText, 20) : null).Padded(0, 8).FillWidth();
    }
}
