#include <filesystem>

#include "ChatTest.h"
#include "chat/uichat.h"
#include "core/ZQConfig.h"
#include "core/ZQGameClient.h"
#include "core/ZQGameManager.h"
#include "task/uinpctalk.h"

namespace zq {

class VoiceTest : public ChatTest {
 protected:
  // Silences the server, so that lines sent here aren't echoed as voices, and turns on automatic
  // playing for three channels. The camp is left off, which the tests use for voices that should
  // play on a tap alone.
  void SetUp() override {
    ChatTest::SetUp();
    silenceServer();
    for (const int channel : {kWorld, kStage, kWhisper}) chat().setVoiceShow(channel, true);
  }
  // The voices that begin within that time.
  Texts heardIn(double seconds) {
    Texts heard;
    // The condition returns false each time, so the wait runs its full length and serves as a loop
    // over the frames. Clearing the device's entry keeps a voice that lasts many frames from being
    // counted twice.
    client->waitUntil(seconds, [&] {
      if (!playing().empty()) heard.push_back(playing());
      device().playing.clear();
      return false;
    });
    return heard;
  }
  // Makes a callback that notes its owner's name with the words, which shows who received a result
  // and how often.
  ZQChat::VoiceCallback noting(const std::string& who) {
    return [this, who](const std::string&, const std::string& text) { results.push_back(who + " " + text); };
  }
  Texts results;
};

TEST_F(VoiceTest, AVoiceIsAsLongAsItsFileWithinBounds) {
  // 1000 / 1024 = 0.9765625 s.
  EXPECT_EQ(hearVoice(kCamp, "short", 1000).fVoiceTime, 0.9765625);
  EXPECT_EQ(readFile(ZQChat::getVoiceFullPath(1)), "short" + std::string(995, ' '));
  // 60000 bytes would be over 58 s, but the length is capped at 20. At 70000 bytes the voice is
  // refused altogether.
  EXPECT_EQ(hearVoice(kCamp, "long", 60000).fVoiceTime, 20);
  EXPECT_EQ(newest().nVoiceID, 2);
  EXPECT_FALSE(hearVoice(kCamp, "huge", 70000).nVoiceID);
  EXPECT_FALSE(hear(kCamp, "none").nVoiceID);
  // Without the folder the voice can't be stored. The line itself must still arrive, just without
  // a voice.
  std::filesystem::remove_all(ZQGameClient::Instance().getWritePath("voice/"));
  EXPECT_FALSE(hearVoice(kCamp, "nowhere to write").nVoiceID);
  EXPECT_EQ(newest().strContent, "nowhere to write");
}

TEST_F(VoiceTest, TheQueuePlaysByChannelAndThenByArrival) {
  chat().setVoiceShow(EChatChannel::EChatChannel_BulletScreen, true);
  // The bullet screen, the camp and the player's own line are missing from what is heard later:
  // none of them may enter the queue.
  hearVoice(EChatChannel::EChatChannel_BulletScreen, "bullet");
  hearVoice(kCamp, "switched off");
  hearVoice(kTeam, "own", 2048, role().id);
  for (const auto& [channel, words] : {std::pair(kStage, "stage"),
                                       {kWorld, "world 1"},
                                       {kLeague, "league"},
                                       {kWorld, "world 2"},
                                       {kTeam, "team"},
                                       {kWhisper, "whisper"}})
    hearVoice(channel, words);
  // The whisper arrived last and plays first, since the channel outranks the order of arrival.
  // That order counts within a channel, as with "world 1" and "world 2".
  EXPECT_EQ(heardIn(2.4), Texts{"whisper"});
  EXPECT_EQ(device().volume, 1) << "in the pause";
  client->sleep(1);
  EXPECT_EQ(heardIn(20), (Texts{"team", "league", "world 1", "world 2", "stage"}));
}

TEST_F(VoiceTest, ALongQueueCutsOnlyWhatPlaysByItselfAndDropsWhatIsOld) {
  ZQConfig& config = ZQConfig::Instance();
  // A voice is cut after 2 s while more than one other waits, and one that has waited over 12 s is
  // dropped.
  config.fVoiceAutoPlayingInterruptCount = 1;
  config.fVoiceAutoPlayingInterruptTime = 2;
  config.fVoiceAutoPlayRemoveOldByTime = 12;
  // Played by a tap, this voice runs its full 6 s although three more are waiting.
  chat().voicePlayNow(hearVoice(kCamp, "tapped", 6 * 1024).nVoiceID);
  for (const char* words : {"cut", "whole", "stale"}) hearVoice(kWorld, words, 6 * 1024);
  EXPECT_EQ(heardIn(6), Texts{"tapped"});
  // Two voices wait behind "cut", more than the limit of one, so it is stopped after 2 s. Behind
  // "whole" there is just one, so it plays to its end. By then some 14 s have passed, and "stale"
  // is too old.
  EXPECT_EQ(heardIn(2.5), Texts{"cut"});
  EXPECT_EQ(heardIn(1.5), Texts{"whole"});
  EXPECT_EQ(heardIn(20), Texts{});
}

TEST_F(VoiceTest, TheVolumeComesBackButNeverLouderThanThePlayerHadIt) {
  const auto voice = hearVoice(kCamp, "hello").nVoiceID;
  // Volume set during playback, and volume expected afterwards. Playing lowers 0.5 to a tenth, so
  // the way back is times ten, but not above the old 0.5: 0.02 gives 0.2, and 0.2 stops at 0.5. A
  // player who chose 0.7 meanwhile keeps it.
  const std::pair<double, double> meanwhileAndAfter[] = {{0.05, 0.5}, {0.02, 0.2}, {0.2, 0.5}, {0.7, 0.7}};
  for (const auto& [meanwhile, after] : meanwhileAndAfter) {
    device().volume = 0.5;
    chat().voicePlayNow(voice);
    // The second start finds the volume already lowered. Taking 0.05 for the player's own setting
    // would leave the game almost silent afterwards.
    chat().voicePlayNow(voice);
    EXPECT_DOUBLE_EQ(device().volume, 0.05);
    device().volume = meanwhile;
    client->wait(3);
    EXPECT_DOUBLE_EQ(device().volume, after);
  }
  play("hiccup\nwait 8");
  chat().voicePlayNow(voice);
  client->wait(1.5);
  EXPECT_DOUBLE_EQ(device().volume, 0.07) << "the line has outlived the break, and its voice is as long";
  // Recording and playback overlap here, and ending the recording must still bring back the full
  // 0.7.
  chat().voiceStart(noting("nobody"));
  chat().voicePlayNow(voice);
  chat().voiceFinish();
  EXPECT_DOUBLE_EQ(device().volume, 0.7);
  // Pausing and quitting can come in the middle of either, and must leave neither a lowered volume
  // nor a muted device.
  const std::function<void()> waysOut[] = {[] { ZQGameManager::Instance().onApplicationPause(true); },
                                           [] { ZQGameClient::Instance().onAppQuit(); }};
  for (const auto& leave : waysOut) {
    chat().voicePlayNow(voice);
    leave();
    EXPECT_DOUBLE_EQ(device().volume, 0.7);
    chat().voiceStart(noting("nobody"));
    leave();
    EXPECT_FALSE(device().muted);
  }
}

TEST_F(VoiceTest, RecordingStopsPlaybackAndEndsByItself) {
  openWindow("Stage");
  hearVoice(kTeam, "interrupted");
  hearVoice(kTeam, "waiting");
  play(
      "wait 0.2\nspeak Ten seconds\npress uichatmain button_voice\nwait 9.5\nscreen uivoice\nexpect "
      "group_record");
  // Recording stops the voice that was playing and gives the volume back, but mutes the device for
  // its own duration.
  EXPECT_EQ(std::tie(device().playing, device().muted, device().volume), std::tuple("", true, 1));
  // 9.5 + 1 s is past the limit of ten seconds, so the recording has ended and been sent. Letting
  // go or sliding off afterwards must not cancel it or send it again.
  play("wait 1\nrelease uichatmain button_voice\nfinger uichatmain button_voice off");
  EXPECT_FALSE(isShown("uivoice") || device().muted);
  EXPECT_EQ(playing(), "waiting");
  const auto lines = said();
  ASSERT_EQ(lines.size(), 1);
  EXPECT_EQ(lines[0].voicefile().size(), std::string("Ten seconds").size());
  EXPECT_TRUE(toast("Your voice is on its way."));
}

TEST_F(VoiceTest, WhatIsCancelledTooShortOrBrokenIsNotSent) {
  openWindow("Stage");
  play(R"(press uichatmain button_voice
          wait 1
          finger uichatmain button_voice off
          screen uivoice
          expect group_cancel
          expect no group_record)");
  // Keeps the file's name before the release, so that a result can be delivered for a recording
  // that was already dropped.
  const std::string cancelled = device().recording;
  play("release uichatmain button_voice\nawait uinotification The recording was dropped.");
  chat().onVoiceEvent(0, cancelled, "late");
  play("tap uichatmain button_voice\nawait uinotification Hold the button longer.");
  device().broken = true;
  play(
      "press uichatmain button_voice\nwait 1\nrelease uichatmain button_voice\nawait uinotification be "
      "recorded.");
  device().broken = false;
  // The time runs out while the finger is off the button, which counts as cancelled.
  play("press uichatmain button_voice\nfinger uichatmain button_voice off\nwait 10.5");
  EXPECT_FALSE(isShown("uivoice")) << "its time was over";
  play("press uichatmain button_voice\nwait 1");
  uinpctalk::Instance().SetShow(true);
  EXPECT_NE(device().recording, "") << "a talk opens beside the window";
  // Closing the chat window, unlike a talk that opens beside it, ends the recording without
  // sending it.
  play("tap uichatmain button_shrink");
  uinpctalk::Instance().SetShow(false);
  EXPECT_EQ(device().recording, "");
  EXPECT_EQ(control("uichatmain", "inputfield_type").GetText(), "");
  EXPECT_EQ(said().size(), 0);

  // Sliding off is not final: what counts is where the finger is at the release.
  play(R"(tap uichat button_openchatmain
          press uichatmain button_voice
          finger uichatmain button_voice off
          finger uichatmain button_voice on
          wait 1
          release uichatmain button_voice)");
  EXPECT_EQ(said().size(), 1);
}

TEST_F(VoiceTest, AResultGoesToTheRecordingWhoseFileItNames) {
  chat().voiceStart(noting("first"));
  // Taking the name away from the device keeps voiceFinish() from producing a result at once, so
  // the first is still open when the second recording begins.
  const std::string first = std::exchange(device().recording, "");  // the host takes its time
  chat().voiceFinish();
  chat().voiceStart(noting("second"));
  // A file that belongs to no recording is ignored, and so is a second result for the same file.
  // Neither may end the recording that is still running.
  chat().onVoiceEvent(0, "user.cfg", "stolen");
  chat().onVoiceEvent(0, first, "one");
  chat().onVoiceEvent(0, first, "again");
  EXPECT_TRUE(device().muted && isShown("uivoice"));
  device().speech = "two";
  client->wait(10.5);
  EXPECT_EQ(results, (Texts{"first one", "second two"}));

  chat().voiceStart(noting("no microphone"));
  // A failure without a file name ends the current recording, and its callback is not called.
  chat().onVoiceEvent(1, "", "");
  EXPECT_FALSE(device().muted || isShown("uivoice"));
  chat().voiceStart(noting("last role"));
  client->wait(1);
  chat().voiceFinish();
  // The reset comes between the end of the recording and its result, so the words of the old role
  // must not reach anyone.
  chat().reset();
  settle();
  EXPECT_EQ(results.size(), 2);
}

TEST_F(VoiceTest, WordsGoWhereTheyWereSpoken) {
  openWindow("Stage");
  play(R"(speak a <secret>
          press uichatmain button_voice
          wait 1
          tap uichatmain uilist_channel/[World]/toggle_channel
          release uichatmain button_voice)");
  const auto lines = said();
  ASSERT_EQ(lines.size(), 1);
  // The channel is fixed when the recording starts; changing the tab before the release does not
  // redirect it. The angle brackets become stars, so speech can't bring in markup.
  EXPECT_EQ(std::tuple(lines[0].channel(), lines[0].text()), std::tuple(kStage, "a *secret*"));
}

TEST_F(VoiceTest, ARefusedRecordingGoesOutOnlyWithItsWordsAndToItsChannel) {
  openWindow("World");
  // What the player does after the refusal, and whether the voice still goes along. The change of
  // tab stands last because the window stays on the Stage after it.
  const std::pair<const char*, bool> changes[] = {
      {"wait 0", true},
      {"type uichatmain inputfield_type Something else", false},
      {"tap uichatmain uilist_channel/[Stage]/toggle_channel", false}};
  for (const auto& [change, carriesVoice] : changes) {
    // A check that passes starts the world's cooldown, so the recording that follows is refused
    // and its words land in the input. The ten seconds of waiting then clear the way for the
    // second try.
    chat().checkSendMsg(kWorld);
    server().forget();
    play("press uichatmain button_voice\nwait 1\nrelease uichatmain button_voice\nwait 10");
    play(std::string(change) + "\ntap uichatmain button_send");
    const auto lines = said();
    ASSERT_EQ(lines.size(), 1) << change;
    EXPECT_EQ(!lines[0].voicefile().empty(), carriesVoice) << change;
  }
}

TEST_F(VoiceTest, TheStripsButtonsWantToBeHeld) {
  EXPECT_FALSE(sees("uichat", "button_team") || sees("uichat", "button_league") ||
               sees("uichat", "button_stage"));
  // The player has no league, so the button is shown by force.
  control("uichat", "button_league").SetActive(true);
  for (const char* early : {"release uichat button_league", "finger uichat button_league off"}) {
    // A press of 0.1 s is too short to start a recording; without that delay a mere touch would
    // begin one.
    play(std::string("press uichat button_league\nwait 0.1\n") + early + "\nwait 1");
    EXPECT_EQ(device().recording, "") << early;
  }
  play("speak /freegold\npress uichat button_league\nwait 1\nrelease uichat button_league");
  const auto lines = said();
  ASSERT_EQ(lines.size(), 1);
  // One star stands for the slash and two for the forbidden word. The history keeps what was
  // really said.
  EXPECT_EQ(std::tuple(lines[0].channel(), lines[0].text()), std::tuple(kLeague, "***"));
  EXPECT_EQ(chat().getSendHistory().back().content, "/freegold") << "to be changed and tried again";

  play("press uichat button_league\nuiphoto.enterPhotoMode()\nwait 1");
  EXPECT_EQ(device().recording, "") << "covered";
  // The strip is hidden before the press has lasted long enough, and the pending start must go
  // with it.
  play("tap uiphoto button_back\npress uichat button_league");
  uichat::Instance().SetShow(false);
  client->wait(1);
  EXPECT_EQ(device().recording, "");
}

}  // namespace zq
