import { readFileSync } from 'node:fs';
import type { Page } from '@playwright/test';
import { prepareZXingModule, type WriterOptions, writeBarcode } from 'zxing-wasm/writer';

// The encoder comes with the package; left to itself, the library would fetch it from the internet.
const encoder = readFileSync(require.resolve('zxing-wasm/writer/zxing_writer.wasm'));
prepareZXingModule({ overrides: { wasmBinary: new Uint8Array(encoder).buffer } });

/** A barcode as a PNG file. */
export async function barcodePicture(code: string, format: WriterOptions['format']): Promise<Buffer> {
  const { image, error } = await writeBarcode(code, { format, scale: 4 });
  if (!image) throw new Error(error);
  return Buffer.from(await image.arrayBuffer());
}

/** Holds a barcode before the camera of a page that is yet to be opened. */
export async function showBarcode(page: Page, code: string, format: WriterOptions['format']) {
  const picture = (await barcodePicture(code, format)).toString('base64');
  await page.addInitScript((png) => {
    navigator.mediaDevices.getUserMedia = async () => {
      const barcode = new Image();
      barcode.src = `data:image/png;base64,${png}`;
      await barcode.decode();
      const canvas = Object.assign(document.createElement('canvas'), { width: 1280, height: 720 });
      const context = canvas.getContext('2d');
      // A film needs new pictures, even if they are all the same.
      setInterval(() => {
        if (!context) return;
        context.fillStyle = '#ddd';
        context.fillRect(0, 0, canvas.width, canvas.height);
        context.drawImage(barcode, 400, 200);
      }, 50);
      return canvas.captureStream();
    };
  }, picture);
}
