import react from '@vitejs/plugin-react'
import { defineConfig, loadEnv } from 'vite'
import { buildInfo } from './scripts/buildInfo.ts'
import { missingSettings, readConfig } from './web/src/config.ts'

export default defineConfig(({ mode, command }) => {
  const env = { ...loadEnv(mode, import.meta.dirname, 'VITE_'), ...process.env }
  const missing = missingSettings(env)
  if (command === 'build' && missing.length > 0) {
    throw new Error(
      `This build has no hosted project to work with. Set ${missing.join(', ')} in the environment or in ` +
        '.env.production.local, or build for the local services with VITE_SERVICES=local.',
    )
  }
  const config = readConfig(env)
  return {
    root: 'web',
    envDir: import.meta.dirname,
    appType: 'spa',
    plugins: [
      react(),
      {
        name: 'font-stylesheet',
        transformIndexHtml: (html) => html.replaceAll('%FONT_STYLESHEET%', config.fontStylesheet.replaceAll('&', '&amp;')),
      },
    ],
    define: { __BUILD__: JSON.stringify(buildInfo()) },
    build: { outDir: '../dist', emptyOutDir: true },
  }
})
