/*
 * Refuses a key that is not known, and points to the page with the sample keys.
 */
import { mainLanguageOf } from '../../language.ts'
import { KEYS_PATH } from '../../platforms/keysPage.ts'
import { type Call, refuse } from '../call.ts'

/**
 * Both texts end in the middle of a sentence, because the address of that page follows.
 */
const UNKNOWN_KEY = {
  en: 'This key does not work. On your own machine Brindlemark knows sample keys only. Copy one from',
  sv: 'Nyckeln fungerar inte. På din egen dator känner Brindlemark bara till exempelnycklar. Kopiera en från',
}

export function refuseKey(call: Call, workspace: string): never {
  refuse(`${UNKNOWN_KEY[mainLanguageOf(call.records, workspace)]} ${call.origin}${KEYS_PATH}`)
}
