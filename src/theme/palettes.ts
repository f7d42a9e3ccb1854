import { darkPalette, lightPalette, type ThemeColors } from './themeColors';

export const DEFAULT_LIGHT = lightPalette({
  primary: '#768cff',
  secondary: '#50c8ff',
  background: '#ffffff',
  text: '#1b0e5e',
  cardBg: '#f9f9f9',
  border: '#e4e4e7',
  medium: '#6c6d75',
  success: '#2dd36f',
  warning: '#ffc409',
  danger: '#eb445a',
});

export const DEFAULT_DARK = darkPalette({
  primary: '#8fa1ff',
  secondary: '#62ceff',
  background: '#0f172a',
  text: '#f1f5f9',
  cardBg: '#1e293b',
  border: '#334155',
  medium: '#a1a1aa',
  success: '#42d77d',
  warning: '#ffca22',
  danger: '#ff5b71',
});

export const DEEP_OCEAN_LIGHT = lightPalette({
  primary: '#1d4ed8',
  secondary: '#0891b2',
  background: '#f0f9ff',
  text: '#0c4a6e',
  cardBg: '#ffffff',
  border: '#cbd5e1',
  medium: '#64748b',
  success: '#059669',
  warning: '#d97706',
  danger: '#dc2626',
});

export const DEEP_OCEAN_DARK = darkPalette({
  primary: '#60a5fa',
  secondary: '#22d3ee',
  background: '#0c1b32',
  text: '#e2e8f0',
  cardBg: '#1a365d',
  border: '#2d4a7c',
  medium: '#94a3b8',
  success: '#34d399',
  warning: '#fbbf24',
  danger: '#f87171',
});

export const ARCTIC_AURORA_LIGHT = lightPalette({
  primary: '#0891b2',
  secondary: '#8b5cf6',
  background: '#ecfeff',
  text: '#164e63',
  cardBg: '#ffffff',
  border: '#a5f3fc',
  medium: '#64748b',
  success: '#16a34a',
  warning: '#d97706',
  danger: '#dc2626',
});

export const ARCTIC_AURORA_DARK = darkPalette({
  primary: '#22d3ee',
  secondary: '#a78bfa',
  background: '#083344',
  text: '#e0f2fe',
  cardBg: '#164e63',
  border: '#0e7490',
  medium: '#94a3b8',
  success: '#4ade80',
  warning: '#fbbf24',
  danger: '#f87171',
});

export const MIDNIGHT_SAPPHIRE_LIGHT = lightPalette({
  primary: '#3730a3',
  secondary: '#0e7490',
  background: '#ffffff',
  text: '#1e1b4b',
  cardBg: '#f8fafc',
  border: '#e5e7eb',
  medium: '#4b5563',
  success: '#047857',
  warning: '#b45309',
  danger: '#b91c1c',
});

export const MIDNIGHT_SAPPHIRE_DARK = darkPalette({
  primary: '#818cf8',
  secondary: '#06b6d4',
  background: '#0f172a',
  text: '#e0e7ff',
  cardBg: '#1e1b4b',
  border: '#3730a3',
  medium: '#9ca3af',
  success: '#10b981',
  warning: '#f59e0b',
  danger: '#ef4444',
});

export const CYBER_BLUE_LIGHT: ThemeColors = {
  ...lightPalette({
    primary: '#0066cc',
    secondary: '#00b8d4',
    background: '#fafafa',
    text: '#171717',
    cardBg: '#ffffff',
    border: '#e5e5e5',
    medium: '#525252',
    success: '#00a854',
    warning: '#ffb300',
    danger: '#ff2d55',
  }),
  secondaryContrast: '#000000',
};

export const CYBER_BLUE_DARK = darkPalette({
  primary: '#33ccff',
  secondary: '#00ffff',
  background: '#0a0a0a',
  text: '#f5f5f5',
  cardBg: '#171717',
  border: '#404040',
  medium: '#a3a3a3',
  success: '#00ff88',
  warning: '#ffd700',
  danger: '#ff6b6b',
});

export const FOREST_LIGHT = lightPalette({
  primary: '#065f46',
  secondary: '#1e40af',
  background: '#f0fdf4',
  text: '#001812',
  cardBg: '#ffffff',
  border: '#bbf7d0',
  medium: '#4b5563',
  success: '#15803d',
  warning: '#b45309',
  danger: '#b91c1c',
});

export const FOREST_DARK = darkPalette({
  primary: '#10b981',
  secondary: '#60a5fa',
  background: '#0c2416',
  text: '#d1fae5',
  cardBg: '#1a2e1c',
  border: '#2d4a3a',
  medium: '#94a3b8',
  success: '#22c55e',
  warning: '#f59e0b',
  danger: '#ef4444',
});

export const MICROSOFT_LIGHT = lightPalette({
  primary: '#0078d4',
  secondary: '#107c10',
  background: '#ffffff',
  text: '#323130',
  cardBg: '#faf9f8',
  border: '#e1dfdd',
  medium: '#605e5c',
  success: '#107c10',
  warning: '#ffb900',
  danger: '#d13438',
});

export const MICROSOFT_DARK: ThemeColors = {
  ...darkPalette({
    primary: '#4cb5ff',
    secondary: '#3cb838',
    background: '#1b1b1b',
    text: '#f3f2f1',
    cardBg: '#2d2d2d',
    border: '#3d3d3d',
    medium: '#8a8886',
    success: '#3cb838',
    warning: '#ffc83d',
    danger: '#e74850',
  }),
  dangerContrast: '#ffffff',
};

export const BUSINESS_TECH_LIGHT = lightPalette({
  primary: '#1a56db',
  secondary: '#7e22ce',
  background: '#f8fafc',
  text: '#111827',
  cardBg: '#ffffff',
  border: '#e5e7eb',
  medium: '#4b5563',
  success: '#047857',
  warning: '#b45309',
  danger: '#b91c1c',
});

export const BUSINESS_TECH_DARK = darkPalette({
  primary: '#60a5fa',
  secondary: '#a855f7',
  background: '#0f172a',
  text: '#f9fafb',
  cardBg: '#1f2937',
  border: '#374151',
  medium: '#9ca3af',
  success: '#34d399',
  warning: '#fbbf24',
  danger: '#f87171',
});
