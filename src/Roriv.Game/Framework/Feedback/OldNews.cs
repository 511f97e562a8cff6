namespace Roriv.Game.Framework.Feedback;

/// <summary>
/// What is told long after it happened takes effect, but nobody sees or hears it happen. Sounds, vibrations, shakes and effects
/// ask here themselves, so whoever starts one need not.
/// </summary>
public static class OldNews
{
    public static bool IsTold => Runtime.Local<Telling>().IsUnderWay;

    /// <param name="tell">All that it starts at once is over already.</param>
    public static void Tell(Action tell)
    {
        var telling = Runtime.Local<Telling>();
        telling.IsUnderWay = true;
        try
        {
            tell();
        }
        finally
        {
            telling.IsUnderWay = false;
        }
    }

    private sealed class Telling
    {
        public bool IsUnderWay { get; set; }
    }
}
