import { create } from 'zustand';
import { onSessionEnd } from '@/utils/sessionScope';

interface MenuMemory {
  /** The name of the expanded section. */
  unfolded: string | null;
  /** The URL of a logo that couldn't be loaded. */
  brokenLogo: string | null;
}

const NOTHING: MenuMemory = { unfolded: null, brokenLogo: null };

/** State that is kept when the side menu closes, or changes between drawer and sidebar. */
export const useMenuMemory = create<MenuMemory>()(() => NOTHING);

onSessionEnd(() => useMenuMemory.setState(NOTHING));
