import { readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { prepareZXingModule, type WriterOptions, writeBarcode } from 'zxing-wasm/writer';

// The encoder from the package; by default the library would load it from the internet.
const encoder = readFileSync(require.resolve('zxing-wasm/writer/zxing_writer.wasm'));
prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(encoder).buffer } });

/** A barcode as a PNG file. */
export async function barcodePicture(code: string, format: WriterOptions['format']): Promise<Buffer> {
  const { image, error } = await writeBarcode(code, { format, scale: 4 });
  if (!image) throw new Error(error);
  return Buffer.from(await image.arrayBuffer());
}

/** The EAN 2229067110585, as filmed by a shaking hand. The decoder takes its bars for those of 226662110585. */
export const blurredPicture = readFileSync('e2e/support/blurred.png');

/** Shows a barcode to the camera, with a QR code beside it if wanted. Call it before the page is opened. */
export async function showBarcode(page: Page, code: string, format: WriterOptions['format'], beside = '') {
  const pictures = [await barcodePicture(code, format)];
  if (beside) pictures.push(await barcodePicture(beside, 'QRCode'));
  const sources = pictures.map((picture) => `data:image/png;base64,${picture.toString('base64')}`);
  await page.addInitScript((sources) => {
    navigator.mediaDevices.getUserMedia = async () => {
      const codes = sources.map((src) => Object.assign(new Image(), { src }));
      await Promise.all(codes.map((image) => image.decode()));
      const canvas = Object.assign(document.createElement('canvas'), { width: 1280, height: 720 });
      const context = canvas.getContext('2d');
      // A video stream needs new frames, even if they are identical.
      setInterval(() => {
        if (!context) return;
        context.fillStyle = '#ddd';
        context.fillRect(0, 0, canvas.width, canvas.height);
        for (const [index, image] of codes.entries()) context.drawImage(image, 200 + 500 * index, 200);
      }, 50);
      return canvas.captureStream();
    };
  }, sources);
}
