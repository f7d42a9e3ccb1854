/**
 * Puts a record's fields into a form as the service reads them: lists and records as JSON, dates in UTC, files as they
 * are. A field without a value is left out.
 */
export function toFormData(fields: object): FormData {
  const form = new FormData();
  for (const [name, value] of Object.entries(fields)) {
    if (value !== undefined && value !== null) form.append(name, toPart(value));
  }
  return form;
}

function toPart(value: unknown): string | Blob {
  if (isFile(value)) return value;
  if (value instanceof Date) return value.toISOString();
  return typeof value === 'object' ? JSON.stringify(value) : String(value);
}

/** A file of the phone is no `Blob`, but is read and sent like one. */
function isFile(value: unknown): value is Blob {
  return value instanceof Blob || (typeof value === 'object' && value !== null && 'arrayBuffer' in value);
}
