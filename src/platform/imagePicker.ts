import { launchImageLibraryAsync } from 'expo-image-picker';

/** Lets the user pick one of their pictures and answers its address; null when they pick none. Browsers can, too. */
export async function pickImage(): Promise<string | null> {
  const { assets } = await launchImageLibraryAsync({
    mediaTypes: 'images',
    allowsEditing: false,
    quality: 1,
  });
  return assets?.[0]?.uri ?? null;
}
