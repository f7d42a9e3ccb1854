/** Colours here are texts of the form "#rrggbb". */

function channels(color: string): [red: number, green: number, blue: number] {
  const value = Number.parseInt(color.slice(1), 16);
  return [value >> 16, (value >> 8) & 255, value & 255];
}

function fromChannels(red: number, green: number, blue: number): string {
  const value = (Math.round(red) << 16) | (Math.round(green) << 8) | Math.round(blue);
  return `#${value.toString(16).padStart(6, '0')}`;
}

/** `color` with a share of `other` (0 to 1) mixed into it. */
export function mix(color: string, other: string, share: number): string {
  const [red, green, blue] = channels(color);
  const [otherRed, otherGreen, otherBlue] = channels(other);
  return fromChannels(
    red + (otherRed - red) * share,
    green + (otherGreen - green) * share,
    blue + (otherBlue - blue) * share,
  );
}

/** `color` as an rgba text, "rgba(0, 0, 0, 0.5)". */
export function withOpacity(color: string, opacity: number): string {
  return `rgba(${channels(color).join(', ')}, ${opacity})`;
}

/** The place of `color` on the colour wheel: 0 is red, 120 green, 240 blue. */
export function hue(color: string): number {
  const [red, green, blue] = channels(color);
  const radians = Math.atan2(Math.sqrt(3) * (green - blue), 2 * red - green - blue);
  return ((radians * 180) / Math.PI + 360) % 360;
}

/** The colour of a hue (0 to 360), a saturation and a lightness (0 to 1). */
export function fromHue(hue: number, saturation: number, lightness: number): string {
  const spread = saturation * Math.min(lightness, 1 - lightness);
  const channel = (offset: number) => {
    const position = (offset + hue / 30) % 12;
    return 255 * (lightness - spread * Math.max(-1, Math.min(position - 3, 9 - position, 1)));
  };
  return fromChannels(channel(0), channel(8), channel(4));
}
