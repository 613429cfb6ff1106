/*
 * Spanish texts for the app itself: its name, loading and version.
 */
import type { app as appEn } from '../en/app.ts'
import type { LanguagePackTexts } from '../LanguagePackTexts.ts'

export const app: LanguagePackTexts<typeof appEn> = {
  'app.name': 'Brindlemark',
  'app.loading': 'Cargando…',
  'app.version': 'Versión de la app',
}
