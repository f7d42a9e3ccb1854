/** Colours have the format "#rrggbb". */

const parse = (color: string) => Number.parseInt(color.slice(1), 16);

/** `color` with a share of `other` (0 to 1) mixed into it. */
export function mix(color: string, other: string, share: number): string {
  const from = parse(color);
  const to = parse(other);
  const channel = (shift: number) => {
    const start = (from >> shift) & 255;
    return start + (((to >> shift) & 255) - start) * share;
  };
  return toText(channel(16), channel(8), channel(0));
}

/** `color` as an rgba text, "rgba(0, 0, 0, 0.5)". */
export function withOpacity(color: string, opacity: number): string {
  const value = parse(color);
  return `rgba(${value >> 16}, ${(value >> 8) & 255}, ${value & 255}, ${opacity})`;
}

/** The hue in degrees: 0 is red, 120 green, 240 blue. */
export function hue(color: string): number {
  const value = parse(color);
  const red = value >> 16;
  const green = (value >> 8) & 255;
  const blue = value & 255;
  const radians = Math.atan2(Math.sqrt(3) * (green - blue), 2 * red - green - blue);
  return ((radians * 180) / Math.PI + 360) % 360;
}

/** Creates a colour from a hue in degrees, and saturation and lightness from 0 to 1. */
export function fromHue(degrees: number, saturation: number, lightness: number): string {
  const spread = saturation * Math.min(lightness, 1 - lightness);
  const channel = (offset: number) => {
    const position = (offset + degrees / 30) % 12;
    return 255 * (lightness - spread * Math.max(-1, Math.min(position - 3, 9 - position, 1)));
  };
  return toText(channel(0), channel(8), channel(4));
}

/** The contrast of two colours according to the WCAG. 4.5 is enough for small text. */
export function contrast(one: string, other: string): number {
  const [first, second] = [luminance(one) + 0.05, luminance(other) + 0.05];
  return Math.max(first, second) / Math.min(first, second);
}

export function luminance(color: string): number {
  const channel = (shift: number) => {
    const share = ((parse(color) >> shift) & 255) / 255;
    return share <= 0.04045 ? share / 12.92 : ((share + 0.055) / 1.055) ** 2.4;
  };
  return 0.2126 * channel(16) + 0.7152 * channel(8) + 0.0722 * channel(0);
}

/** Darkens or lightens `color` just enough for small text on `ground`. */
export function readableOn(color: string, ground: string): string {
  const away = luminance(ground) > 0.18 ? '#000000' : '#ffffff';
  for (let step = 0; step < 20; step++) {
    const moved = mix(color, away, step / 20);
    if (contrast(moved, ground) >= 4.5) return moved;
  }
  return away;
}

function toText(red: number, green: number, blue: number): string {
  const value = (Math.round(red) << 16) | (Math.round(green) << 8) | Math.round(blue);
  return `#${value.toString(16).padStart(6, '0')}`;
}
