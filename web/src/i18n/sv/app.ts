/*
 * Swedish texts for the app as a whole: loading, updates, an unreachable server, and being opened
 * inside another page.
 */
import { config } from '../../config.ts'
import type { app as appEn } from '../en/app.ts'

/**
 * Omit takes app.name out of the required keys, so this object has no Swedish value for it, and
 * adding one to the literal is a type error.
 */
export const app: Omit<Record<keyof typeof appEn, string>, 'app.name'> = {
  'app.loading': 'Laddar …',
  'app.version': 'Appens version',
  'app.updateReady': 'En ny version av Brindlemark är klar.',
  'app.updateNow': 'Uppdatera',
  'app.unreachable':
    'Vi får ingen kontakt med servern just nu. Kolla att du är uppkopplad. Sidan fylls i av sig själv så fort servern svarar.',
  'app.unreachableBanner':
    'Vi får ingen kontakt med servern just nu, så en del kan saknas här. Det ordnar sig så fort servern svarar.',
  'app.unreachableReload': 'Försök igen',
  'app.framed': `För din säkerhet körs Brindlemark inte inuti en annan sida. Öppna ${config.appOrigin} i en egen flik.`,
}
