import { createReadStream, existsSync, statSync } from 'node:fs';
import { createServer, type Server } from 'node:http';
import { extname, join, normalize } from 'node:path';

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.json': 'application/json',
  '.png': 'image/png',
  '.ico': 'image/x-icon',
  '.ttf': 'font/ttf',
  '.woff2': 'font/woff2',
  '.wasm': 'application/wasm',
};

function pathOf(address: string): string | null {
  try {
    return normalize(decodeURIComponent(new URL(address, 'http://localhost').pathname));
  } catch {
    return null;
  }
}

/** Where the build keeps its own files. */
const BUILT = /^[\\/](_expo|assets)[\\/]/;

/** Serves an exported browser build. All other URLs without a file are routes of the app. */
export function serve(folder: string, port: number): Promise<{ url: string; stop: () => void }> {
  const server: Server = createServer((request, response) => {
    const path = pathOf(request.url ?? '/');
    if (path === null) return response.writeHead(400).end('The address is malformed');
    const named = join(folder, path);
    const isThere = existsSync(named) && statSync(named).isFile();
    if (!isThere && BUILT.test(path)) return response.writeHead(404).end('There is no such file');
    const file = isThere ? named : join(folder, 'index.html');
    if (extname(file) === '.html') response.setHeader('Cache-Control', 'no-cache');
    response.setHeader('Content-Type', TYPES[extname(file)] ?? 'application/octet-stream');
    createReadStream(file).pipe(response);
  });
  return new Promise((resolve, reject) => {
    server.on('error', reject);
    server.listen(port, () => {
      const address = server.address();
      const listening = typeof address === 'object' && address ? address.port : port;
      resolve({ url: `http://localhost:${listening}`, stop: () => server.close() });
    });
  });
}

if (require.main === module) {
  const [folder = 'dist', port = '8080'] = process.argv.slice(2);
  serve(folder, Number(port)).then(({ url }) => console.log(`The app is at ${url}`));
}
