namespace Parlour.Game.Shell;

public static partial class Kit
{
    /// <summary>
    /// A panel with icons for tabs at its left side; see <see cref="TabbedPanel"/>. The tabs' objects can be taken away, which leaves a plain panel.
    /// </summary>
    public static (Ui Panel, TabBar Tabs, SceneObject[] TabObjects) SideTabbedPanel(this Ui ui, string name, float left, float top, float width, float height, params ReadOnlySpan<(string Name, string Icon)> tabs)
    {
        const float first = 150, apart = 170, wide = 120, high = 150, iconSize = 78;
        var (behind, panel, over, bar) = ui.TabFrame(name, left, top, width, height);
        for (var i = 0; i < tabs.Length; i++)
        {
            var (tab, icon) = tabs[i];
            var y = top + first + i * apart;
            var back = behind.Stretched("tab_side_off", left - 92, y, wide, high);
            back.Object.Name = tab;
            behind.On(back.Object).Picture(icon, left - 30, y + 72, iconSize - 6);
            var front = over.Stretched("tab_side_on", left - 100, y, wide, high);
            over.On(front.Object).Picture(icon, left - 36, y + 72, iconSize);
            bar.Add(tab, back, over.Box(tab, left - 92, y, 92, high), front);
        }
        return (panel, bar, [behind.Object, over.Object]);
    }
}
