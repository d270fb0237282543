/*
 * Shows another player's portrait, name, level and current room, and offers a visit to the room.
 * InitWithData draws at once what the opener passed, then has a UserData object fetch the rest;
 * each change it reports runs OnDataChanged, which fills all the texts anew. What isn't known yet
 * appears as a dash.
 */
using System.Globalization;
using Parlour.Game.Decor;
using Parlour.Game.Online;
using Parlour.Game.Shell;

namespace Parlour.Game.Social;

/// <summary>What is known of a player as the window opens; the rest is fetched.</summary>
public sealed record WProfileData(string userId, string? playerName = null, string? playerLevel = null);

/// <summary>Who another player is, and the way to that player's own room.</summary>
public sealed class WProfile : WindowBase
{
    Image playerImage = null!;
    Label nameText = null!, levelText = null!, currentRoomText = null!;
    Button visitFreeDecorButton = null!;
    WProfileData profileData = new("");
    /// <summary>
    /// Null until InitWithData has run, which is why Destroyed checks for it.
    /// </summary>
    UserData userData = null!;

    public static void Register(GameApp app) => Register<WProfile>(app, "Decor/WProfile", (w, ui) =>
    {
        var panel = ui.Panel("Panel", 600, 230, 720, 620, "window_medium");
        panel.CloseButton();
        w.playerImage = panel.Portrait(960, 370, 190);
        w.nameText = panel.Text("", 960, 520, new(44, Theme.Cocoa), width: 620);
        (w.nameText.Literal, w.nameText.MinSize) = (true, 20);
        w.levelText = panel.Text("", 960, 580, Theme.Strong, width: 620);
        w.currentRoomText = panel.Text("", 960, 628, Theme.Note, width: 620);
        w.currentRoomText.MinSize = 16;
        w.visitFreeDecorButton = panel.Button("visit", Phrases.Of("ui_visit", "Visit"), 960, 742, 300, size: 40, height: 104);
    });

    public override void InitWithData(object data)
    {
        profileData = (WProfileData)data;
        playerImage.SpriteName = Portraits.Of(profileData.userId);
        userData = new(profileData.userId);
        // Listening starts before the fetch, so that its answer can't be missed, and the direct
        // call below fills the window without waiting for it.
        userData.DataChanged.Add(OnDataChanged);
        OnDataChanged(userData);
        userData.FetchData();
    }

    protected override void OnButton(string name)
    {
        // Does nothing if there is no current decor scene. The visit gets the name and picture as
        // shown here.
        if (name == "visit") DecorSceneController.Current?.VisitFreeDecor(profileData.userId, nameText.Text, playerImage.Sprite);
    }

    protected override void Destroyed() => userData?.DataChanged.Remove(OnDataChanged);

    void OnDataChanged(UserData data)
    {
        var shown = data.PlayerPublicData;
        // A name from the opener wins over the fetched one, so it doesn't change before the
        // player's eyes.
        nameText.Text = Names.Of(string.IsNullOrEmpty(profileData.playerName) ? shown.playerName : profileData.playerName);
        // First the opener's level, cut to 8 characters, then the fetched one, then "-". The
        // fetched flag matters, because a level read before the answer would be a mere default.
        var level = !string.IsNullOrEmpty(profileData.playerLevel) ? Names.Line(profileData.playerLevel, 8) : data.AlreadyFetchedData ? shown.currentLevelPlayed.ToString(CultureInfo.InvariantCulture) : "-";
        levelText.Text = Phrases.Pair(Phrases.Of("level", "Level"), level);
        // The room is found by its index; before the fetch, or if no row has that index, it stays
        // null and a dash is shown.
        var room = data.AlreadyFetchedData ? ClientRoomData.Instance.Rows.FirstOrDefault(r => r.RoomIdx == shown.currentRoom)?.Room : null;
        // For a room called "Living_Room" the phrase is looked up as "living_room", and the
        // fallback is made from "Living Room".
        var name = room == null ? "-" : Phrases.Of(room.ToLowerInvariant(), Utilities.ToSentenceCase(room.Replace('_', ' ')));
        currentRoomText.Text = string.Format(CultureInfo.InvariantCulture, Phrases.Of("current_room", "Current room: {0}"), name);
        // A visit needs a decor that the player has uploaded. This is set anew at each change, so
        // the button can come to life when the data arrives.
        visitFreeDecorButton.Usable = shown.hasUploadedFreeDecor;
    }
}
