namespace Parlour.Bake;

/// <summary>Tells how far a long step is, at most twice a second; short steps say nothing.</summary>
sealed class Progress
{
    readonly Lock door = new();
    string what = "";
    int done, all;
    long next;

    public void Start(string step, int count)
    {
        (what, done, all) = (step, 0, count);
        next = Environment.TickCount64 + 1000;
    }

    public void Step()
    {
        lock (door)
        {
            done++;
            if (Environment.TickCount64 < next) return;
            next = Environment.TickCount64 + 2000;
            Console.WriteLine($"{what}: {done} of {all}");
        }
    }
}
