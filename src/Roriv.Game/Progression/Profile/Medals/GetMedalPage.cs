/*
 * Plays the ceremony for a medal that has been won. ShowPage clears the page and starts the
 * Ceremony routine, which runs Gather, waits, empties the stage, runs Reveal and at last adds the
 * button that leads back. Backdrop and title hang on Root rather than on the stage, so they
 * outlast the change between the two acts.
 */
namespace Roriv.Game.Progression.Profile.Medals;

/// <summary>The ceremony: a light gathers for two seconds, round the old medal if any, and bursts into the new one.</summary>
public sealed class GetMedalPage : Page
{
    public const string PageName = "GetMedal";

    private const float Suspense = 2, MedalSize = 520, MedalY = 40;

    // It covers the screen, but as a pop-up it leaves the profile scrolled to where the next medal waits.
    public GetMedalPage() => pageType = PageType.PopUp;

    public override void ShowPage(object? data)
    {
        if (data is not MedalModel medal)
            return;
        // Root may still hold the nodes of an earlier ceremony.
        Root.DestroyChildren();
        StartRoutine(Ceremony(medal));
    }

    public override void Back() => BackWithSound();

    protected override Node BuildView() => Group();

    private IEnumerator<Wait> Ceremony(MedalModel medal)
    {
        var light = MedalView.GlowOf(medal.level);
        var title = VisualDataMenu.Instance.achievements.GetTitle(medal.Id) ?? "";
        Root.Add(Kit.Backdrop()).Node.Faded(0).FadeTo(1, 0.25f);
        var stage = Root.Add(Group().At(0, MedalY));
        Root.Add(Kit.Title(title, 72).At(0, -300));
        Gather(stage, medal, light);
        yield return Wait.Seconds(Suspense);

        // Takes away the light and the old medal together, before the new one is put in the same
        // place.
        stage.DestroyChildren();
        Reveal(stage, medal, light);
        yield return Wait.Seconds(0.7f);

        // The button waits 0.7 seconds, longer than the 0.45 that the new medal takes to reach its
        // size.
        Root.Add(Kit.Answer(Strings.Entry("PlayerProfile", "Continue"), Back).At(0, -430).Scaled(0).Named("Continue"))
            .ScaleTo(1, 0.25f).Eased(Ease.OutBack);
    }

    private static void Gather(Node stage, MedalModel medal, Color light)
    {
        AudioManager.Sfx("SFX_HeroPowerPointFullSlider");
        stage.Add(Kit.Glow(light, 1000).Scaled(0.2f)).ScaleTo(1, Suspense).Eased(Ease.InQuad);
        stage.Add(Sparkle.Twinkles(40, 320, rate: 14, size: 64));
        // At level 1 the medal before would be the locked picture of level 0, so only light and
        // sparkles are shown.
        if (medal.level <= 1)
            return;

        var old = stage.Add(MedalView.Of(medal.Id, medal.level - 1, MedalSize).Scaled(0.2f));
        // The two growths last 0.45 and 1.55 seconds, and so fill the two seconds of Suspense
        // exactly.
        old.ScaleTo(0.7f, 0.45f).Eased(Ease.OutBack).Then(old.ScaleTo(0.85f, Suspense - 0.45f));
        // The old medal shakes ever wider and faster: the swing is 9 * time², so 2.25 halfway and
        // 9 at the end, and the sine's angle grows with time² too.
        Tween.Value(() => 0, time => old.Rotation = 9 * time * time * MathF.Sin(time * time * 70), 1, Suspense)
            .Eased(Ease.Linear).For(old);
    }

    private void Reveal(Node stage, MedalModel medal, Color light)
    {
        AudioManager.Sfx("SFX_RankLevelUp");
        stage.Add(Sparkle.Halo(light, 1500).Scaled(0)).ScaleTo(1, 0.4f);
        stage.Add(MedalView.Of(medal.Id, medal.level, MedalSize).Scaled(1.8f).Named("NewMedal"))
            .ScaleTo(1, 0.45f).Eased(Ease.OutBack);
        stage.Add(Sparkle.Burst(light, 70));
        // Headings exist here for levels 1 to 3; a higher level takes that of 3, a lower one that
        // of 1.
        var heading = Strings.Entry("PlayerProfile", $"Won{Math.Clamp(medal.level, 1, 3)}");
        Root.Add(Kit.Ribbon(heading, Palette.Saffron, 124).At(0, 410).Scaled(0)).ScaleTo(1, 0.4f).Eased(Ease.OutBack);
        Sparkle.Flash(Root);
    }
}
