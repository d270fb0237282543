using System.Globalization;
using Parlour;
using Parlour.Engine;
using Parlour.Engine.Desktop;
using Parlour.Game;

using var window = new DesktopWindow(1024, 600, "Parlour");
var options = new GameOptions { Platform = window.Platform };
if (args is ["--picture", var file, "--after", var seconds])
{
    // Shows a new player's game whoever plays on this machine, and leaves theirs alone.
    window.Picture = (file, float.Parse(seconds, CultureInfo.InvariantCulture));
}
else
{
    var home = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
    options = options with
    {
        Files = new DiskFiles(Path.Combine(home, "Parlour")),
        SavePassword = Settings.Read(options.ContentFolder).SavePassword,
    };
}

using var app = ParlourGame.Create(options);
app.Log.Written += entry => Console.Error.WriteLine(entry);
window.Run(app);
