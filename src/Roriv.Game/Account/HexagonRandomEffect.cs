namespace Roriv.Game.Account;

/// <summary>Fades the image on its node out and in again, at a pace drawn once.</summary>
public sealed class HexagonRandomEffect : Component
{
    /// <summary>The least and the most seconds before it fades out.</summary>
    public Vector2 startDellay;

    /// <summary>The least and the most seconds that it stays away.</summary>
    public Vector2 middleDellay;

    public float fadeDuration = 1;

    protected override void OnFirstFrame()
    {
        var hexaImage = Node.Get<Image>()!;
        Tween.Sequence()
            .Wait(Chance.Range(startDellay.X, startDellay.Y)).Append(hexaImage.FadeTo(0, fadeDuration))
            .Wait(Chance.Range(middleDellay.X, middleDellay.Y)).Append(hexaImage.FadeTo(hexaImage.Alpha, fadeDuration))
            .Looped().For(Node);
    }
}
