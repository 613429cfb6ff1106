import type { app as appEn } from '../en/app.ts'
import type { PackTexts } from '../packTexts.ts'

export const app: PackTexts<typeof appEn> = {
  'app.name': 'Brindlemark',
  'app.loading': 'Chargement…',
  'app.version': 'Version de l’application',
}
