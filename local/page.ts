/*
 * Wraps content in a complete HTML page with shared styles and sends it as the whole response.
 * Title and content go through the `html` template, and only the finished markup is written out.
 */
import type { ServerResponse } from 'node:http'
import { type Html, html } from '../shared/html.ts'

/**
 * `light-dark()` picks a colour by the scheme that `color-scheme` allows on the root. Styles
 * inside the content come later in the page, so they win at equal specificity: the mail view
 * widens `main` from 36rem to 44rem that way.
 */
const STYLE = html`<style>:root{color-scheme:light dark;--line:light-dark(#84949c,#6f8794);--accent:light-dark(#1a6480,#8fc8dc)}
body{margin:0;padding:2rem 1rem;background:light-dark(#eef2f1,#0a1c28);color:light-dark(#0f2a3a,#eef2f1);
font:16px/1.55 system-ui;overflow-wrap:anywhere}main{max-width:36rem;margin:auto}h1{font-size:1.75rem;line-height:1.2}
h2{font-size:1.1875rem}a{color:var(--accent)}img,video{display:block;width:100%;border-radius:12px}
article{margin:1.25rem 0;padding:1.25rem;border-radius:20px;background:light-dark(#fff,#10293a)}
article>:first-child{margin-top:0}article>:last-child{margin-bottom:0}small{opacity:.75}hr{margin:1.5rem 0;border:0;border-top:1px solid #8884}
button,select,textarea,input:not([type]),input[type=email]{max-width:100%;min-height:44px;padding:.5rem 1rem;border:1px solid var(--line);
border-radius:12px;background:none;color:inherit;font:inherit}textarea,input:not([type]),input[type=email]{box-sizing:border-box;width:100%}
label{display:block;margin:1rem 0}.row{display:flex;flex-wrap:wrap;gap:.5rem}button{font-weight:600;cursor:pointer}
button.main{border:0;background:var(--accent);color:light-dark(#fff,#0a1c28)}
button.quiet{border:0;padding-inline:0;font-weight:400;text-decoration:underline}</style>`

export function sendPage(
  response: ServerResponse,
  title: string,
  content: Html | Html[],
  lang = 'en',
  top?: Html,
): void {
  // Keeps a status that the caller has set on the response before, which is 200 by default in
  // Node.
  response.writeHead(response.statusCode, {
    'Content-Type': 'text/html; charset=utf-8',
    'Cache-Control': 'no-store',
  })
  const page = html`<!doctype html><html lang="${lang}"><meta charset="utf-8">
    <meta name="viewport" content="width=device-width"><link rel="icon" href="/favicon.svg">
    <title>${title}</title>${STYLE}${top}<main><h1>${title}</h1>${content}</main></html>`
  // This ends the response, so callers can't add to it afterwards.
  response.end(page.markup)
}
