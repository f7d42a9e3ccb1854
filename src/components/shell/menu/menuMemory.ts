import { create } from 'zustand';
import { onSessionEnd } from '@/utils/sessionScope';

interface MenuMemory {
  /** The name of the section that is unfolded. */
  unfolded: string | null;
  /** The address of a logo that couldn't be loaded. */
  brokenLogo: string | null;
}

const NOTHING: MenuMemory = { unfolded: null, brokenLogo: null };

/** What stays when the side menu is closed, or when it changes between drawer and sidebar. */
export const useMenuMemory = create<MenuMemory>()(() => NOTHING);

onSessionEnd(() => useMenuMemory.setState(NOTHING));
