namespace Roriv.Game.Battle;

/// <summary>The banner that sweeps across the screen at a goal: golden for one's own, red for the opponents'.</summary>
public sealed class GoalAnimationController : Component
{
    private readonly Image ribbon = new(FieldArt.Load("hud/banner"));
    private Animator animator = null!;
    private Node root = null!;

    public void Play(bool isOurs)
    {
        ribbon.Picture = FieldArt.Load(isOurs ? "hud/banner" : "hud/banner-enemy");
        root.SetActive(true);
        animator.Play("Goal");
    }

    public void OnAnimationEnd() => root.SetActive(false);

    protected override Node Build()
    {
        var ball = Kit.Image(FieldArt.Load("items/ball"), 190).At(-300, 16).Node;
        var word = Kit.Title(Strings.Entry("UI", "GoalBanner"), 128).At(60, 26).Node;
        root = Group(ribbon.Sized(1200, 200), ball, word).Named("GoalBanner").At(0, 160).Hidden();
        animator = new Animator(new Clip("Goal")
            .X(root, (0, -1800), (0.3f, 0, Ease.OutBack), (1.4f, 0), (1.7f, 1800, Ease.InBack))
            .Scale(word, (0.2f, 0.6f), (0.45f, 1.25f, Ease.OutQuad), (0.7f, 1))
            .Rotation(ball, (0, 0), (1.7f, -720))
            .At(1.7f, OnAnimationEnd));
        return Group(root).With(animator);
    }
}
