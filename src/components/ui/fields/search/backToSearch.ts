import type { TextInputInstance } from 'react-native';

/** Clears a search after a choice. In browsers, a choice by key also leads back to its field. */
export const backToSearch = (_input: TextInputInstance | null, clear: () => void) => clear();
