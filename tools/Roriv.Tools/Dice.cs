namespace Roriv.Tools;

/// <summary>Ways of drawing lots.</summary>
internal static class Dice
{
    extension(Random random)
    {
        public bool Chance(double share) => random.NextDouble() < share;

        public float Between(float least, float most) => least + (most - least) * random.NextSingle();

        public T Weighted<T>(IReadOnlyList<T> choices, Func<T, double> weightOf)
        {
            var left = random.NextDouble() * choices.Sum(weightOf);
            return choices.FirstOrDefault(choice => (left -= weightOf(choice)) <= 0, choices[^1]);
        }

        public List<T> Shuffled<T>(IEnumerable<T> cards) => [.. cards.OrderBy(_ => random.Next())];

        public Vector2 ScreenPoint() => Screen.Size * new Vector2(random.NextSingle(), random.NextSingle());
    }

    public static T OneOf<T>(this Random random, params IReadOnlyList<T> choices) => choices[random.Next(choices.Count)];

    public static void Do(this Random random, params (double Weight, Action Act)[] choices) =>
        random.Weighted(choices, choice => choice.Weight).Act();
}
