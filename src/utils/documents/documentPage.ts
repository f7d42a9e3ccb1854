import { DOCUMENT_STYLES } from './documentStyles';
import { type Content, Html, html } from './html';

/*
 * How a document is written, in a file of its own in `documents/`:
 *
 *   export function printShelves(shelves: Shelf[] | undefined, title: string, options: PrintExportOptions & MoneyOptions) {
 *     const money = moneyWriter(options);
 *     return printExportService.printDocument({
 *       source: shelves,
 *       page: (shelves) =>
 *         documentPage({
 *           title,
 *           orientation: 'landscape',
 *           business: options,
 *           heading: title,
 *           meta: [generatedLine(), reportIdLine()],
 *           body: [
 *             table({
 *               rows: shelves,
 *               columns: [
 *                 { head: 'Shelf', cell: (shelf) => shelf.name },
 *                 { head: 'Value', cell: (shelf) => money(shelf.value), align: 'right' },
 *               ],
 *             }),
 *           ],
 *           footer: `Total Shelves: ${shelves.length}`,
 *         }),
 *       empty: 'No shelves to print',
 *       failure: 'Failed to print shelves',
 *       showToast: options.showToast,
 *     });
 *   }
 *
 * A file of rows goes the same way through `exportDocument`. Screens reach both through `usePrintExport`, or through
 * the hook of a feature with a service of its own.
 */

export type Orientation = 'portrait' | 'landscape';

/** The business that a document speaks for. */
export interface Letterhead {
  businessName?: string;
  address?: string;
  phone?: string;
  /** The address of the logo. */
  businessImage?: string;
}

export interface Coverage {
  /** What a document says of a list that it doesn't hold whole: "Status: paid · First 1,000 of 3,244". */
  coverage?: string;
}

export interface PrintDocument {
  /** The page's own title, which printers and files take over; it isn't printed. */
  title: string | undefined;
  orientation: Orientation;
  /** On all sides, in millimetres. */
  margin?: 8 | 10 | 12 | 15;
  business: Letterhead & Coverage;
  /** What stands in for a business without a name. */
  nameless?: string;
  /** The lines under the business's name, as `contactLines` gives them. */
  contact?: readonly Content[];
  /** The document's title under the business's name. */
  heading?: string;
  /** The lines at the right of the header. */
  meta: readonly Content[];
  /** The header stands in the middle, each part under the other, with the business's name in the accent. */
  isCentered?: boolean;
  /** The colour of titles and rules. */
  accent?: string;
  /** What the document shows, from top to bottom: see `documentBlocks`. */
  body: readonly Content[];
  /** Without one the document says that it needs no signature. */
  footer?: Content;
}

const UNSIGNED = 'This is a computer-generated document. No signature is required.';

/** The address and the phone of a business, each on a line of its own. */
export function contactLines({ address, phone }: Letterhead): Content[] {
  return [address, phone];
}

/** A whole document: one A4 page set-up, header, body and footer. It loads nothing but the logo. */
export function documentPage(page: PrintDocument): string {
  const { business, margin = 15, accent = '#1e40af' } = page;
  // Spelled out here and nowhere else: the phone's print service reads its paper and margins from this rule.
  const paper = `@page { size: A4 ${page.orientation}; margin: ${margin}mm; } :root { --accent: ${accent}; }`;
  return html`<!DOCTYPE html>
<html>
<head>
<meta charset="utf-8">
<title>${page.title}</title>
<style>${new Html(paper + DOCUMENT_STYLES)}</style>
</head>
<body>
<header class="${page.isCentered ? 'letterhead centered' : 'letterhead'}">
<div class="business">
${business.businessImage && logo(business.businessImage)}
<div>
<h1>${business.businessName || (page.nameless ?? 'Business')}</h1>
${page.contact?.map((line) => html`<p class="contact">${line}</p>`)}
${page.heading !== undefined && html`<p class="document-title">${page.heading}</p>`}
</div>
</div>
<div class="meta">${page.meta.map((line) => html`<p>${line}</p>`)}</div>
</header>
<main>${business.coverage && html`<p class="coverage">${business.coverage}</p>`}${page.body}</main>
<footer>${page.footer ?? UNSIGNED}</footer>
</body>
</html>`.markup;
}

/** With an empty "alt" a logo that can't be loaded leaves no mark, so its name stands in the label. */
export function logo(address: string) {
  return html`<img src="${address}" alt="" aria-label="Logo">`;
}
