namespace Roriv.Game.Figures.Menu;

/// <summary>The ring under a hero on the result page, which shows whether its player wants to play again.</summary>
public sealed class ResultShadow(float width) : Component
{
    private readonly Image circle =
        new Image(Picture.Load("battle/fx/ring")) { Fit = ImageFit.Stretch }.Sized(width, width * 0.3f);
    private readonly Image tik = Mark("check", width).Named("Accepts");
    private readonly Image cancel = Mark("close", width).Named("Declines");

    /// <summary>Switches it on, with nothing to see yet.</summary>
    public void Init()
    {
        Node.SetActive(true);
        foreach (var part in Node.Children)
            part.SetActive(false);
    }

    public void Set(TeamUpPlayAgainValue value)
    {
        circle.Node.SetActive(true);
        tik.Node.SetActive(value == TeamUpPlayAgainValue.Accept);
        cancel.Node.SetActive(value == TeamUpPlayAgainValue.Cancel);
        circle.Color = tik.Node.ActiveSelf ? Palette.Pistachio : cancel.Node.ActiveSelf ? Palette.Pomegranate : Palette.Lilac;
    }

    protected override Node Build() => Group(circle, tik, cancel);

    private static Image Mark(string icon, float width) => Kit.Icon(icon, width * 0.3f).At(width * 0.45f, 0).Hidden();
}
