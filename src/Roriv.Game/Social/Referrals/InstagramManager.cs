namespace Roriv.Game.Social.Referrals;

/// <summary>The pop-up "InstagramPopUp", which asks the player to follow the game. Whoever opened it opens the link.</summary>
public sealed class InstagramManager : QuestionPopUp
{
    public const string PageName = "InstagramPopUp";

    protected override Node BuildView() => Question("Referral", "Follow",
        Group(Kit.Rays(Palette.Pomegranate.Light.WithAlpha(0.35f), 360), Kit.Icon("heart", 170)).Sized(220));
}
