import { useEffect, useEffectEvent } from 'react'
import { CHOSEN_LOCALE } from '../i18n/locales.ts'
import { useT } from '../i18n/useT.ts'
import { readStorage } from '../utils/browserStorage.ts'
import { saveLocale } from './userDoc.ts'

/** Keeps what somebody has chosen on this device in their record, for the sentences and mails of the backend. */
export function useChosenLocale(uid: string, recorded: string | undefined): void {
  const { locale } = useT()
  const isKnown = recorded !== undefined

  const keep = useEffectEvent(() => {
    if (recorded !== locale && readStorage(CHOSEN_LOCALE) === locale) saveLocale(uid, locale).catch(() => {})
  })

  // Not whenever the record changes: two devices with different languages would go on correcting each other.
  // biome-ignore lint/correctness/useExhaustiveDependencies(locale): each choice is kept once.
  useEffect(() => {
    if (uid && isKnown) keep()
  }, [uid, locale, isKnown])
}
