import { useEffect, useEffectEvent } from 'react'
import { CHOSEN_LOCALE } from '../i18n/locales.ts'
import { useT } from '../i18n/useT.ts'
import { readStorage } from '../utils/browserStorage.ts'
import { saveLocale } from './userDoc.ts'

/** Saves the language chosen on this device in the user document, since the backend's messages and e-mails use it. */
export function useSaveChosenLocale(uid: string, savedLocale: string | undefined): void {
  const { locale } = useT()
  const isLoaded = savedLocale !== undefined

  const saveChoice = useEffectEvent(() => {
    if (savedLocale !== locale && readStorage(CHOSEN_LOCALE) === locale)
      saveLocale(uid, locale).catch(() => {})
  })

  // Does not run on every change of the document, because two devices with different languages would overwrite each
  // other for ever.
  // biome-ignore lint/correctness/useExhaustiveDependencies(locale): a newly chosen language is saved too.
  useEffect(() => {
    if (uid && isLoaded) saveChoice()
  }, [uid, locale, isLoaded])
}
