namespace Roriv.Game.Battle;

/// <summary>Shows a correction by the server as a short glide instead of a jump.</summary>
internal struct Glide
{
    private const float FadeSeconds = 0.1f;

    /// <summary>What is as far off as this is put right at once.</summary>
    private const float Farthest = 2;

    /// <summary>From where it is to where it is shown.</summary>
    public Vector2 Offset { get; private set; }

    public void Begin(Vector2 offset) => Offset = offset.Length() < Farthest ? offset : default;

    public void Fade(float seconds) => Offset *= MathF.Exp(-seconds / FadeSeconds);
}
