/**
 * Converts a record to form data in the service's format: lists and records as JSON, dates in UTC, files
 * unchanged. Fields without a value are omitted.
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

/** Files on the phone aren't `Blob`s, but are sent in the same way. */
function isFile(value: unknown): value is Blob {
  return value instanceof Blob || (typeof value === 'object' && value !== null && 'arrayBuffer' in value);
}
