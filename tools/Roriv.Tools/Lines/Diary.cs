using Roriv.Game.Battle;
using Roriv.Rules.Events;

namespace Roriv.Tools.Lines;

/// <summary>The last that happened in a battle. It is written out only when something has gone wrong.</summary>
internal sealed class Diary(Playtest game)
{
    private const int Kept = 60;

    private readonly Queue<(float Time, object Entry)> entries = new();
    private BattleManager? heard;

    public string LastEntries => string.Join('\n', entries.Select(entry => $"  {entry.Time,6:0.00} {Describe(entry.Entry)}"));

    public void Note(object entry)
    {
        entries.Enqueue((game.Match.World.Time, entry));
        if (entries.Count > Kept)
            entries.Dequeue();
    }

    /// <summary>From now on it also notes what the client hears, but for the many bullets.</summary>
    public void ListenTo(BattleManager battle)
    {
        if (heard == battle)
            return;
        heard = battle;
        battle.ReceiveEventsComplete += () => battle.Store.gameEvents
            .FindAll(happened => happened is not (BulletEvent or BulletSpawnEvent)).ForEach(Note);
    }

    private static string Describe(object entry) => entry is string deed ? deed : $"{entry.GetType().Name} {Fields(entry)}";

    private static string Fields(object entry) => string.Join(' ', entry.GetType().GetFields()
        .Where(field => !field.IsStatic).Select(field => $"{field.Name}:{field.GetValue(entry)}"));
}
