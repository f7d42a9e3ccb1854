import { createContext, type ReactNode, use, useCallback, useMemo, useState } from 'react';

interface SideMenu {
  isOpen: boolean;
  openMenu: () => void;
  closeMenu: () => void;
  toggleMenu: () => void;
}

const SideMenuContext = createContext<SideMenu | null>(null);

export function SideMenuProvider({ children }: { children: ReactNode }) {
  const [isOpen, setIsOpen] = useState(false);
  const openMenu = useCallback(() => setIsOpen(true), []);
  const closeMenu = useCallback(() => setIsOpen(false), []);
  const toggleMenu = useCallback(() => setIsOpen((open) => !open), []);
  const value = useMemo(
    () => ({ isOpen, openMenu, closeMenu, toggleMenu }),
    [isOpen, openMenu, closeMenu, toggleMenu],
  );
  return <SideMenuContext value={value}>{children}</SideMenuContext>;
}

export function useSideMenu(): SideMenu {
  const menu = use(SideMenuContext);
  if (!menu) throw new Error('useSideMenu must be used inside SideMenuProvider');
  return menu;
}
