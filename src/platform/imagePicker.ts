import { launchImageLibraryAsync } from 'expo-image-picker';
import { panelTurn } from './panels';

/** Lets the user pick one of their pictures and answers its address; null when they pick none. Browsers can, too. */
export async function pickImage(): Promise<string | null> {
  await panelTurn();
  const { assets } = await launchImageLibraryAsync({
    mediaTypes: 'images',
    allowsEditing: false,
    quality: 1,
  });
  return assets?.[0]?.uri ?? null;
}
