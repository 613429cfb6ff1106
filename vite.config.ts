import { join } from 'node:path'
import react from '@vitejs/plugin-react'
import { defineConfig, loadEnv } from 'vite'
import { VitePWA } from 'vite-plugin-pwa'
import { buildBacklog } from './scripts/backlog.ts'
import { buildInfo } from './scripts/buildInfo.ts'
import { inlineFirstPaint } from './scripts/inlineFirstPaint.ts'
import { jsonFile } from './scripts/jsonFile.ts'
import { releaseFiles } from './scripts/releaseFiles.ts'
import { academyCatalog } from './shared/account/academy/courses.ts'
import { html } from './shared/html.ts'
import { missingSettings, readConfig } from './web/src/config.ts'

export default defineConfig(({ mode, command }) => {
  const isLocal = process.env.VITE_SERVICES === 'local'
  // The local client must not use the settings of a hosted project, which may be in an .env file.
  const env = isLocal
    ? { VITE_SERVICES: 'local' }
    : { ...loadEnv(mode, import.meta.dirname, 'VITE_'), ...process.env }
  const missing = missingSettings(env)
  if (command === 'build' && missing.length > 0) {
    throw new Error(
      `This build has no hosted project to work with. Set ${missing.join(', ')} in the environment or in ` +
        '.env.production.local, or build for the local services with VITE_SERVICES=local.',
    )
  }
  const { fontStylesheet, productSite } = readConfig(env)
  const build = buildInfo()
  return {
    root: 'web',
    envDir: !isLocal && import.meta.dirname,
    envPrefix: isLocal ? 'VITE_SERVICES' : 'VITE_',
    // The development server may serve only these folders. The local database is in a folder next to them.
    server: { fs: { allow: CLIENT_FOLDERS.map((name) => join(import.meta.dirname, name)) } },
    define: { __BUILD__: JSON.stringify(build) },
    plugins: [
      react(),
      {
        name: 'fonts',
        transformIndexHtml: (html) => html.replace('<!-- fonts -->', () => fontLinks(fontStylesheet)),
      },
      inlineFirstPaint(),
      {
        name: 'fetched-styles',
        transform: { filter: { id: /preload-helper/ }, handler: putLazyStylesLast },
      },
      {
        name: 'database-library',
        transform: {
          filter: { id: /@firebase\/firestore\/dist\/common-.*\.esm\.js$/ },
          handler: (code) => patchStringComparison(patchMissedChanges(code)),
        },
      },
      VitePWA({
        strategies: 'injectManifest',
        srcDir: 'src',
        filename: 'serviceWorker.ts',
        injectRegister: false,
        manifest: false,
        integration: {
          configureCustomSWViteBuild(worker) {
            worker.logLevel = 'warn'
          },
        },
        injectManifest: {
          rollupFormat: 'iife',
          globPatterns: [
            'index.html',
            '{favicon,logo,logo192,logo512}.svg',
            'manifest.webmanifest',
            'assets/*.{js,css}',
          ],
          dontCacheBustURLsMatching: /^assets\//,
          maximumFileSizeToCacheInBytes: 2 * 1024 * 1024,
        },
      }),
      jsonFile('academy.json', academyCatalog(productSite)),
      jsonFile('backlog.json', buildBacklog(build)),
      releaseFiles(build),
    ],
    build: {
      outDir: '../dist',
      emptyOutDir: true,
      chunkSizeWarningLimit: 700,
      rolldownOptions: { output: { codeSplitting: { groups: [...LIBRARIES, FIRST_LOAD, SHARED_ICONS] } } },
    },
  }
})

const CLIENT_FOLDERS = ['web', 'shared', 'node_modules']

/** These libraries have chunks of their own, which browsers can keep when only the client's own code changes. */
const LIBRARIES = [
  { name: 'firebase', test: /node_modules\/@?firebase\/(?!firestore|storage|webchannel)/ },
  { name: 'database', test: /node_modules\/@?firebase\// },
  { name: 'react', test: /node_modules\/(?:react|react-dom|react-router|scheduler)\// },
]

/** Puts the rest of the first load's code into one chunk. */
const FIRST_LOAD = { name: 'start', tags: ['$initial' as const] }

/** One chunk instead of dozens of tiny ones, which the first load would have to name. */
const SHARED_ICONS = { name: 'icons', test: /node_modules\/lucide-react\//, minShareCount: 2 }

/** Inserts lazily loaded styles after those in the head, which they must override. */
function putLazyStylesLast(code: string): string {
  const moved = code.replace('document.head.appendChild(link)', 'document.body.appendChild(link)')
  if (moved === code) throw new Error('The bundler fetches styles in another way than this build expects.')
  return moved
}

/**
 * All tabs share one cache. Each tab remembers up to which time it has read a collection's changes from there. Without
 * this patch, a new query can move that time forward, and the tab's other queries then miss earlier changes.
 */
const patchMissedChanges = (code: string): string =>
  replaceOnce(
    code,
    '__PRIVATE_setMaxReadTime(r, e), {',
    'e.isEmpty() || r.Uo.has(e.minKey().getCollectionGroup()) || __PRIVATE_setMaxReadTime(r, e), {',
  )

/**
 * The library compares strings character by character, even if they are equal. This patch checks for equality first.
 */
function patchStringComparison(code: string): string {
  const start = 'function __PRIVATE_compareUtf8Strings(e, t) {'
  return replaceOnce(code, start, `${start} if (e === t) return 0;`)
}

function replaceOnce(code: string, search: string, replacement: string): string {
  const parts = code.split(search)
  if (parts.length !== 2)
    throw new Error('The database library is written in another way than this build expects.')
  return parts.join(replacement)
}

function fontLinks(stylesheet: string): string {
  const preconnect = html`<link rel="preconnect" href="https://fonts.googleapis.com" />
    <link rel="preconnect" href="https://fonts.gstatic.com" crossorigin />
    `
  // As a style sheet for printing, the fonts do not delay the first paint. Once loaded, they apply to the screen too.
  const link = html`<link rel="stylesheet" href="${stylesheet}" media="print" onload="this.media = 'all'" />`
  return html`${stylesheet.startsWith('https://fonts.googleapis.com/') && preconnect}${link}`.markup
}
