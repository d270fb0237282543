using System.Globalization;
using Parlour.Engine.Desktop;
using Parlour.Game;

using var window = new DesktopWindow(1024, 600, "Parlour");
if (args is ["--picture", var file, "--after", var seconds]) window.Picture = (file, float.Parse(seconds, CultureInfo.InvariantCulture));
using var app = ParlourGame.Create(new GameOptions { Platform = window.Platform });
app.Log.Written += entry => Console.Error.WriteLine(entry);
window.Run(app);
