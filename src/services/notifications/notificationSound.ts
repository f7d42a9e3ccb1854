import { sound } from '@/platform/sound';

const VIBRATION = [0, 150, 100, 150];

let isAudioModeSet = false;
let initializing: Promise<void> | undefined;

/** If it fails, the next sound tries again. */
export async function preloadNotificationSound(): Promise<void> {
  if (isAudioModeSet) return;
  try {
    await sound.prepare();
    isAudioModeSet = true;
  } catch (failure) {
    console.warn('[notifications] The audio mode could not be set', failure);
  }
}

export function initializeNotificationSound(): Promise<void> {
  initializing ??= preloadNotificationSound();
  return initializing;
}

/** If the sound can't be played, the phone vibrates. */
export async function playNotificationSound(): Promise<void> {
  await preloadNotificationSound();
  try {
    await sound.play(require('../../../assets/notification.wav'));
  } catch (failure) {
    console.warn('[notifications] The sound could not be played', failure);
    sound.vibrate(VIBRATION);
  }
}
