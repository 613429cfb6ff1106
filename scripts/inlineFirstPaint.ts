import { createServer, type Plugin } from 'vite'

/**
 * Inlines the styles of the first load and the sign-in page without its form into `index.html`, so that the first paint
 * needs no other file.
 */
export function inlineFirstPaint(): Plugin {
  let root = ''
  return {
    name: 'first-sight',
    apply: 'build',
    configResolved(config) {
      root = config.root
    },
    transformIndexHtml: {
      order: 'post',
      async handler(html, { bundle = {} }) {
        const signInFrames = await renderFrames(root)
        // The scripts get a low priority, so that they don't delay the first paint.
        return html
          .replace('<!-- first sight -->', () => signInFrames.join(''))
          .replace(/<(?:script type="module"|link rel="modulepreload") /g, '$&fetchpriority="low" ')
          .replace(/<link rel="stylesheet" crossorigin href="\/(.+?)">/g, (_link, name: string) => {
            const file = bundle[name]
            if (file?.type !== 'asset') throw new Error(`The build has no styles by the name of ${name}.`)
            // When Vite loads another screen, it looks for a `<link>` to these styles, and would otherwise download
            // them again.
            return `<style>${file.source}</style><link rel="stylesheet" href="/${name}" disabled>`
          })
      },
    },
  }
}

async function renderFrames(root: string): Promise<string[]> {
  const client = await createServer({
    root,
    configFile: false,
    appType: 'custom',
    logLevel: 'warn',
    server: { middlewareMode: true, ws: false, watch: null },
    optimizeDeps: { noDiscovery: true },
  })
  try {
    const { signInFrames } = await client.ssrLoadModule('/src/signInFrames.tsx')
    return signInFrames
  } finally {
    await client.close()
  }
}
