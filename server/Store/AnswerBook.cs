namespace Server.Store;

/// <summary>What requests were answered that changed something, in case one comes again.</summary>
internal sealed class AnswerBook(Database database)
{
    private const int Kept = 2 * 24 * 3600;

    public string? Find(string request) => database.Ask<string>("SELECT answer FROM answers WHERE request = $0", request);

    public void Keep(string request, string answer, int now)
    {
        database.Run("INSERT INTO answers (request, time, answer) VALUES ($0, $1, $2)", request, now, answer);
        database.Run("DELETE FROM answers WHERE time < $0", now - Kept);
    }
}
