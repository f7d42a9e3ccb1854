import { launchImageLibraryAsync } from 'expo-image-picker';
import { panelTurn } from './panels';

/** Lets the user select a picture, also in browsers. Returns its URL, or null if cancelled. */
export async function pickImage(): Promise<string | null> {
  await panelTurn();
  const { assets } = await launchImageLibraryAsync({
    mediaTypes: 'images',
    allowsEditing: false,
    quality: 1,
  });
  return assets?.[0]?.uri ?? null;
}
