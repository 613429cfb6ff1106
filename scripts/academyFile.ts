import type { Plugin } from 'vite'
import { academyCatalog } from '../shared/account/academy/courses.ts'

const NAME = 'academy.json'

/** What the academy teaches, as a file of the client. Its addresses begin with the web site's. */
export function academyFile(productSite: string): Plugin {
  const source = JSON.stringify(academyCatalog(productSite))
  return {
    name: 'academy-file',
    generateBundle() {
      this.emitFile({ type: 'asset', fileName: NAME, source })
    },
    configureServer({ middlewares }) {
      middlewares.use(`/${NAME}`, (_request, response) => {
        response.setHeader('Content-Type', 'application/json; charset=utf-8')
        response.end(source)
      })
    },
  }
}
