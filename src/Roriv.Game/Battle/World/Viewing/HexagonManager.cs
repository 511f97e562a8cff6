namespace Roriv.Game.Battle;

/// <summary>A star that glints at a random spot of the screen, every few seconds while it is shown.</summary>
public sealed class HexagonManager : Component
{
    private Animator hexagon = null!;

    protected override Node Build()
    {
        var star = Kit.Image(FieldArt.Load("fx/star8"), 220).Faded(0).Node;
        hexagon = new Animator(new Clip("Glint")
            .Scale(star, (0, 0.3f), (1.4f, 1, Ease.OutQuad))
            .Rotation(star, (0, 0), (1.4f, 45))
            .Alpha(star, (0, 0), (0.4f, 0.25f), (1.4f, 0)));
        return Group(star).With(hexagon);
    }

    protected override void OnEnabled() => StartRoutine(Placements());

    private IEnumerator<Wait> Placements()
    {
        while (true)
        {
            Node.Position = Screen.Size / Canvas.ScaleFactor * new Vector2(Chance.Value - 0.5f, Chance.Value - 0.5f);
            hexagon.Play("Glint");
            yield return Wait.Seconds(Chance.Range(4, 7));
        }
    }
}
