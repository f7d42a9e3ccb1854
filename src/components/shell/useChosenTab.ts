import { useNavigation } from 'expo-router';
import { type NavigationState, useNavigationState } from 'expo-router/react-navigation';
import { useEffect } from 'react';
import { Platform } from 'react-native';
import { isTabFor, TABS, type Tab } from './tabs';

/** The name of the chosen tab, also while a screen lies above the tabs. */
export function useChosenTab(role: string): string | undefined {
  const navigation = useNavigation();
  const shown = useNavigationState(tabsOf);

  // The router's state begins with one tab. A browser's Back restores an earlier state, and would drop those opened
  // since, with what was typed there: so all are listed from the start. With the router's own `lazy: false`, a tab
  // wouldn't ask for its newest records when the browser's Forward opens it again.
  useEffect(() => {
    // Just after a sign-in, the tabs are shown before this state has them.
    const state = Platform.OS === 'web' && tabsOf(navigation.getState());
    if (!state) return;
    const isMissing = (tab: Tab) =>
      isTabFor(role, tab) && !state.routes.some(({ name }) => name === tab.name);
    const missing = TABS.filter(isMissing).map(({ name }) => ({ name }));
    if (missing.length === 0) return;
    const payload = { ...state, routes: [...state.routes, ...missing] };
    navigation.dispatchSync({ type: 'RESET', target: state.key, payload });
  });
  return shown?.routes[shown.index ?? 0]?.name;
}

const tabsOf = (state?: NavigationState) => state?.routes.find(({ name }) => name === '(tabs)')?.state;
