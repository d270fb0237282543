using Parlour.Engine;
using Parlour.Tests.Support;

namespace Parlour.Tests.Engine;

public sealed class AudioPlayerTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("parlour-sound").FullName;
    readonly Ears ears = new();
    readonly GameApp app;
    readonly List<string> log = [];

    public AudioPlayerTests()
    {
        void Write(string name, string text = "")
        {
            var file = Path.Combine(folder, "sound", name);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, text);
        }
        foreach (var f in new[] { "land_1", "land_2", "land_3", "land_dust_1", "bolt_1", "bolt_2", "coin", "match_1", "match_2", "won" }) Write($"effects/{f}.ogg");
        Write("names.tsv", "file\twhat\twhere\tlength\tvariants\nland_1 to _3.ogg\t\t\t0.29\t3, at random\nbolt_1 to _2.ogg\t\t\t0.32\t2, in order\nmatch_1 to _2.ogg\t\t\t0.3–0.5\t2, in order\ncoin.ogg\t\t\t0.63\t1\n");
        Write("music/names.tsv", "file\twhat\twhere\tname\tseconds\tloop\tkey\ttempo\tvariants\ntitle.ogg\t\t\ttrack title\t9\twhole file\tF\t\t\nroom.ogg\t\t\ttrack room\t9\twhole file\tC\t\t\nwon_f.ogg\t\t\tsound won\t5\tno\tF\t\t\nwon_c.ogg\t\t\tsound won\t5\tno\tC\t\t\n");
        app = new GameApp(new() { Platform = ears, ContentFolder = folder });
        app.Log.Written += e => log.Add(e.Text);
    }

    public void Dispose()
    {
        app.Dispose();
        Directory.Delete(folder, true);
    }

    void Wait(float seconds) { for (var t = 0f; t < seconds - .0005f; t += .01f) app.Step(.01f); }

    [Fact]
    public void A_name_sounds_once_in_two_hundredths_of_a_second_and_never_twice_the_same_take()
    {
        for (var i = 0; i < 20; i++)
        {
            app.Audio.Play("land");
            app.Audio.Play("land");
            Wait(.02f);
        }
        Assert.Equal(20, ears.Heard.Count);
        Assert.DoesNotContain(ears.Names.Zip(ears.Names.Skip(1)), p => p.First == p.Second);
        Assert.Equal(3, ears.Names.Distinct().Count());
    }

    [Fact]
    public void Takes_with_a_meaning_are_chosen_by_number_or_follow_each_other()
    {
        app.Audio.Play("match_2");
        app.Audio.Play("bolt");
        Wait(.05f);
        app.Audio.Play("match", take: 9);
        app.Audio.Play("bolt");
        Wait(2);
        app.Audio.Play("bolt");
        Assert.Equal("match_2 bolt_1 match_2 bolt_2 bolt_1", string.Join(' ', ears.Names));
    }

    [Fact]
    public void A_crowd_is_lowered_but_not_the_answer_to_a_tap_and_rules_hold_for_a_family_of_names()
    {
        app.Audio.Rules.AddRange([new("land") { Spacing = .05f }, new("match") { AnswersTap = true }]);
        app.Audio.Play("coin");
        app.Audio.Play("land");
        app.Audio.Play("land_dust");
        app.Audio.Play("match", 1);
        Assert.Equal("coin land match", string.Join(' ', ears.Names.Select(n => n.Split('_')[0])));
        Assert.Equal(ears.Heard[0].Volume / MathF.Sqrt(2), ears.Heard[1].Volume, .001f);
        Assert.Equal(ears.Heard[0].Volume, ears.Heard[2].Volume);
    }

    [Fact]
    public void Under_one_cap_only_so_many_sound_at_once()
    {
        for (var i = 0; i < 5; i++) { app.Audio.Play("coin", cap: "item", most: 2); Wait(.03f); }
        Assert.Equal(2, ears.Heard.Count);
        Wait(.7f);
        app.Audio.Play("coin", cap: "item", most: 2);
        Assert.Equal(3, ears.Heard.Count);
    }

    [Fact]
    public void Effects_and_music_are_muted_apart_and_what_is_missing_is_said_once()
    {
        app.Audio.Play("nothing");
        Wait(.1f);
        app.Audio.Play("nothing");
        Assert.Single(log);
        app.Audio.EffectsMuted = true;
        app.Audio.Play("coin");
        Assert.Empty(ears.Heard);
        app.Audio.Music.Play("title");
        Wait(.6f);
        Assert.Equal(1, ears.Levels[1]);
        app.Audio.Music.Muted = true;
        Wait(.2f);
        Assert.Equal(0, ears.Levels[1]);
        Assert.Equal("title", ears.Music[1]);
    }

    [Fact]
    public void Tracks_fade_into_each_other_and_going_back_does_not_start_anew()
    {
        var music = app.Audio.Music;
        music.Play("title");
        Wait(.6f);
        music.Play("room");
        Wait(.25f);
        Assert.Equal(.5f, ears.Levels[0], .03f);
        Assert.Equal(.5f, ears.Levels[1], .03f);
        ears.Music[1] = "untouched";
        music.Play("title");
        Wait(.6f);
        Assert.Equal(["untouched", 1f, null], new object?[] { ears.Music[1], ears.Levels[1], ears.Music[0] });
    }

    [Fact]
    public void A_jingle_in_the_tracks_key_plays_for_its_sound_while_the_track_steps_back()
    {
        app.Audio.Music.Play("room");
        Wait(.6f);
        app.Audio.Play("won");
        Wait(.6f);
        Assert.Empty(ears.Heard);
        Assert.Equal(("won_c", .25f), (ears.Music[2], ears.Levels[1]));
        ears.Music[2] = null;
        Wait(.6f);
        Assert.Equal(1, ears.Levels[1]);
        app.Audio.Music.Muted = true;
        app.Audio.Play("won");
        Assert.Equal("won", Assert.Single(ears.Names));
    }

    [Fact]
    public void A_lowered_track_is_lowered_once_behind_a_jingle_which_is_not_and_the_next_one_plays_as_ever()
    {
        var music = app.Audio.Music;
        music.Play("room");
        Wait(.6f);
        music.Volume = .25f;
        app.Audio.Play("won");
        Wait(.6f);
        Assert.Equal((.25f, 1), (ears.Levels[1], ears.Levels[2]));
        ears.Music[2] = null;
        Wait(.6f);
        Assert.Equal(.25f, ears.Levels[1]);
        music.Play("title");
        Wait(.6f);
        Assert.Equal((0, 1), (ears.Levels[1], ears.Levels[0]));
        // The next level may have the same music.
        music.Volume = .25f;
        music.Play("title");
        Wait(.6f);
        Assert.Equal(1, ears.Levels[0]);
    }
}
