import type { IncomingMessage } from 'node:http';
import { Refusal } from './refusal';

export type Method = 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE';

export interface UploadedFile {
  name: string;
  type: string;
  data: Buffer;
}

export interface ReadBody {
  body: Record<string, unknown>;
  files: Record<string, UploadedFile>;
}

const LARGEST_BODY = 10 * 1024 * 1024;

/** Parses the request's body, either JSON or a form with files. Without a body, the record is empty. */
export async function readBody(request: IncomingMessage): Promise<ReadBody> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request as AsyncIterable<Buffer>) {
    size += chunk.length;
    if (size > LARGEST_BODY) throw new Refusal(413, 'The request is too large');
    chunks.push(chunk);
  }
  const data = Buffer.concat(chunks);
  const boundary = /^multipart\/form-data;.*boundary="?([^";]+)/i.exec(request.headers['content-type'] ?? '');
  if (boundary?.[1]) return readForm(data, boundary[1]);
  return { body: data.length > 0 ? readJson(data.toString('utf8')) : {}, files: {} };
}

function readJson(text: string): Record<string, unknown> {
  try {
    const value: unknown = JSON.parse(text);
    if (typeof value === 'object' && value !== null) return value as Record<string, unknown>;
  } catch {
    // Rejected below, like any other body that isn't a record.
  }
  throw new Refusal(400, 'The request body is not a JSON record');
}

function readForm(data: Buffer, boundary: string): ReadBody {
  const result: ReadBody = { body: {}, files: {} };
  // Latin-1 maps each byte to one character, so that files aren't changed.
  const parts = data.toString('latin1').split(`--${boundary}`).slice(1, -1);
  for (const part of parts) {
    const headEnd = part.indexOf('\r\n\r\n');
    const head = Buffer.from(part.slice(0, headEnd), 'latin1').toString('utf8');
    const content = Buffer.from(part.slice(headEnd + 4, -2), 'latin1');
    const field = /\bname="([^"]*)"/.exec(head)?.[1];
    if (headEnd < 0 || !field) throw new Refusal(400, 'The form cannot be read');
    const fileName = /\bfilename="([^"]*)"/.exec(head)?.[1];
    if (fileName === undefined) {
      result.body[field] = content.toString('utf8');
    } else {
      const type = /^content-type:\s*(\S+)/im.exec(head)?.[1] ?? 'application/octet-stream';
      result.files[field] = { name: fileName, type, data: content };
    }
  }
  return result;
}
