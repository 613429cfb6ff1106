import type { Plugin } from 'vite'

/** A Vite plugin that adds a JSON file to the build, and serves it during development. */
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
