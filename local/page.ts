import type { ServerResponse } from 'node:http'

const STYLE = `:root{color-scheme:light dark}body{font:16px/1.5 system-ui;max-width:40rem;margin:2rem auto;
padding:0 1rem;overflow-wrap:anywhere}img,video{display:block;max-width:100%;border-radius:8px}
article{margin:1.5rem 0;padding:1.25rem;border:1px solid #8886;border-radius:12px}
button,select,input,textarea{font:inherit;padding:.5rem .75rem}textarea{box-sizing:border-box;width:100%}
label{display:block;margin:.75rem 0}small{opacity:.75}`

/** One of the plain pages that the local services show by themselves. The sections are HTML. */
export function sendPage(response: ServerResponse, title: string, sections: string[], lang = 'en'): void {
  response.writeHead(200, { 'Content-Type': 'text/html; charset=utf-8', 'Cache-Control': 'no-store' })
  response.end(`<!doctype html><html lang="${lang}"><meta charset="utf-8">
    <meta name="viewport" content="width=device-width"><link rel="icon" href="/favicon.svg">
    <title>${title}</title><style>${STYLE}</style><main><h1>${title}</h1>${sections.join('')}</main></html>`)
}
