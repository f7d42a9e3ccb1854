import { createAudioPlayer, setAudioModeAsync } from 'expo-audio';
import { Vibration } from 'react-native';

/** When a player that never reports its end is removed, in milliseconds. */
const LONGEST_SOUND = 5000;

export const sound = {
  /** Short sounds play in silent mode and mix with other audio, but never play in the background. */
  prepare: (): Promise<void> =>
    setAudioModeAsync({
      playsInSilentMode: true,
      shouldPlayInBackground: false,
      shouldRouteThroughEarpiece: false,
      allowsRecording: false,
      interruptionMode: 'mixWithOthers',
    }),

  /** Plays a sound, given as `require('….wav')`, once. Each has its own player, so that two can overlap. */
  async play(source: number): Promise<void> {
    const player = createAudioPlayer(source);
    const timer = setTimeout(() => player.remove(), LONGEST_SOUND);
    const subscription = player.addListener('playbackStatusUpdate', ({ didJustFinish }) => {
      if (!didJustFinish) return;
      clearTimeout(timer);
      subscription.remove();
      player.remove();
    });
    player.play();
  },

  /** The pattern alternates between waiting and vibrating, in milliseconds. */
  vibrate: (pattern: number[]) => Vibration.vibrate(pattern),
};
