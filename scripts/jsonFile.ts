/*
 * Turns the data into JSON once, then adds it to the build as a file and serves it under the same
 * name during development.
 */
import type { Plugin } from 'vite'

export function jsonFile(fileName: string, data: object): Plugin {
  const source = JSON.stringify(data)
  return {
    name: fileName,
    generateBundle() {
      this.emitFile({ type: 'asset', fileName, source })
    },
    configureServer({ middlewares }) {
      middlewares.use(`/${fileName}`, (_request, response) => {
        response.setHeader('Content-Type', 'application/json; charset=utf-8')
        response.end(source)
      })
    },
  }
}
