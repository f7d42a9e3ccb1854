import { controlColors, inkOf } from './accents';
import { contrast, luminance, readableOn } from './colorMath';
import { createStyles } from './createStyles';
import * as palettes from './palettes';
import { schemes } from './schemes';
import type { ThemeColors } from './themeColors';

const families = 'primary secondary tertiary success warning danger dark medium light'.split(' ');
const singles =
  'background text cardBg border boxShadow lightBoxShadow white black overlay overlayLight overlayDark transparent';
const keys = [
  ...families.flatMap((name) => [name, `${name}Contrast`, `${name}Shade`, `${name}Tint`]),
  ...singles.split(' '),
];

describe.each(Object.entries(palettes))('%s', (name, colors) => {
  test('has all colours, in order, in the form that opacity digits can be appended to', () => {
    expect(Object.keys(colors)).toEqual(keys);
    for (const [key, color] of Object.entries(colors)) {
      const form = /shadow|overlay/i.test(key)
        ? /^rgba\(\d{1,3}, \d{1,3}, \d{1,3}, 0\.\d+\)$/
        : /^(#[\da-f]{6}|transparent)$/;
      expect(`${key}: ${color}`).toMatch(new RegExp(`^${key}: ${form.source.slice(1)}`));
    }
  });

  test.each<[keyof ThemeColors, (keyof ThemeColors)[]]>([
    ['text', ['background', 'cardBg', 'light']],
    ['tertiary', ['background', 'cardBg', 'tertiaryContrast']],
    ['darkContrast', ['dark', 'darkShade', 'darkTint']],
    ['lightContrast', ['light', 'lightShade', 'lightTint']],
  ])('%s can be read on %s', (front, backs) => {
    for (const back of backs) expect(contrast(colors[front], colors[back])).toBeGreaterThanOrEqual(4.5);
  });

  test('a fixed colour is made readable on a card, and one that is stays as it is', () => {
    for (const given of ['#065f46', '#f59e0b', '#374151', '#ffffff']) {
      expect(contrast(readableOn(given, colors.cardBg), colors.cardBg)).toBeGreaterThanOrEqual(4.5);
    }
    expect(readableOn(colors.text, colors.cardBg)).toBe(colors.text);
  });

  test('buttons, chips and fields are found and read in the sun', () => {
    const { primary, success, danger, outline, quiet } = controlColors(colors);
    expect(contrast(primary, colors.primaryContrast)).toBeGreaterThanOrEqual(4.5);
    expect(contrast(success, colors.successContrast)).toBeGreaterThanOrEqual(4.5);
    expect(contrast(danger, colors.dangerContrast)).toBeGreaterThanOrEqual(4.5);
    for (const ground of [colors.background, colors.cardBg, colors.light])
      expect(contrast(quiet, ground)).toBeGreaterThanOrEqual(4.5);
    const theme = name.endsWith('DARK') ? 'dark' : 'light';
    for (const ground of [colors.background, colors.cardBg]) {
      expect(contrast(outline, ground)).toBeGreaterThanOrEqual(3);
      expect(contrast(primary, ground)).toBeGreaterThanOrEqual(3);
      for (const accent of ['primary', 'secondary', 'tertiary', 'success', 'warning', 'danger'] as const) {
        expect(contrast(inkOf(accent, colors, theme), ground)).toBeGreaterThanOrEqual(4.5);
      }
    }
  });

  test('shades are darker and tints lighter', () => {
    for (const name of families as (keyof ThemeColors)[]) {
      const [shade, color, tint] = [`${name}Shade`, name, `${name}Tint`].map((key) =>
        luminance(colors[key as keyof ThemeColors]),
      );
      expect(shade).toBeLessThan(Number(color));
      expect(tint).toBeGreaterThan(Number(color));
    }
  });
});

test('the schemes are offered in order, each with its own two palettes', () => {
  expect(Object.values(schemes).map(({ displayName }) => displayName)).toEqual([
    'Default',
    'Deep Ocean',
    'Arctic Aurora',
    'Midnight Sapphire',
    'Cyber Blue',
    'Forest',
    'Microsoft',
    'Business/Tech',
  ]);
  for (const [name, { light, dark }] of Object.entries(schemes)) {
    const byName: Record<string, ThemeColors> = palettes;
    expect([light, dark]).toEqual([byName[`${name}_LIGHT`], byName[`${name}_DARK`]]);
  }
});

test('the exceptions among the contrast colours stand', () => {
  expect(palettes.CYBER_BLUE_LIGHT.secondaryContrast).toBe('#000000');
  expect(palettes.MICROSOFT_DARK.dangerContrast).toBe('#ffffff');
});

test('common styles take the colours of the palette and are built once', () => {
  const styles = createStyles(palettes.FOREST_DARK);
  expect(styles.container.backgroundColor).toBe('#0c2416');
  expect(createStyles(palettes.FOREST_DARK)).toBe(styles);
  expect(createStyles(palettes.FOREST_LIGHT)).not.toBe(styles);
});
