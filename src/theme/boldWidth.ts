/** The width of a single line of bold text, in the widest of the phones' fonts. */
export function boldWidth(text: string, size: number): number {
  const widthOf = (sign: string) => (/\d/.test(sign) ? 8.5 : /[\s.,/-]/.test(sign) ? 5 : 11);
  return (Array.from(text, widthOf).reduce((sum, width) => sum + width, 0) * size) / 14;
}
