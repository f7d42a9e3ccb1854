import { createAudioPlayer, setAudioModeAsync } from 'expo-audio';
import { Vibration } from 'react-native';

export const sound = {
  /** Lets short sounds be heard on a silenced phone and beside other audio, but never in the background. */
  prepare: (): Promise<void> =>
    setAudioModeAsync({
      playsInSilentMode: true,
      shouldPlayInBackground: false,
      interruptionMode: 'mixWithOthers',
    }),

  /** Loads a sound, given as `require('….mp3')`. Answers how to play it from its start. */
  load(source: number): () => Promise<void> {
    const player = createAudioPlayer(source);
    return async () => {
      await player.seekTo(0);
      player.play();
    };
  },

  vibrate: (milliseconds: number) => Vibration.vibrate(milliseconds),
};
