/*
 * Refuses a request with a sentence that the member can read. The caller passes only the key of a
 * reason; `no` finds the signed-in user, reads the language from their record, picks the sentence
 * and hands it to `refuse`. It needs a call with a signed-in user, since the language hangs on
 * their `uid`. Its return type is `never`, so nothing after it in the caller runs.
 */
import type { MainLanguage } from '../../../../shared/locales.ts'
import { languageOf } from '../../../language.ts'
import { type Call, refuse, signedIn } from '../../call.ts'

/**
 * Both languages need the same keys: `no` takes its reasons from `en`, while `satisfies` only
 * demands that each main language has an entry with texts. Only `errors` contains `{n}`, and
 * `replace` fills in just the first one in a sentence. With `n` as 2, a Swedish reader gets “mejl
 * 2”; without `n` it would say 0, so callers have to pass it for `errors`. The 50 in `tooMany` is
 * plain text and doesn't follow a changed limit by itself.
 */
const SENTENCES = {
  en: {
    gone: 'This automation no longer exists.',
    archived: 'This automation is archived, so it can no longer be changed. Make a new one instead.',
    tooMany: 'A workspace can have 50 automations. Archive one that you no longer use first.',
    tooLong: 'These emails are too long to be saved together. Add them one at a time.',
    closed: 'Sending is switched off for this workspace. Write to us, and we will look at it.',
    trigger: 'Pick what starts the automation first.',
    sameTag: 'The tag that starts the automation also stops it, so nobody could join. Pick another one.',
    formGone: 'The signup form that starts it has been deleted. Pick another one.',
    tagGone: 'The tag that starts it has been deleted. Pick another one.',
    segmentGone: 'The segment that starts it has been deleted. Pick another one.',
    errors: 'There is still something to fix in email {n}. Open it and look under Checks.',
    noEmail: 'Add an email first.',
    held: 'Brindlemark has paused this automation, and has to look at it before it can go on.',
    notRunning: 'This automation has not been started yet.',
    joined: 'Somebody has joined this automation already, so it can only be archived.',
    noForm: 'The signup form of this welcome email has been deleted, so nobody can join.',
  },
  sv: {
    gone: 'Mejlflödet finns inte längre.',
    archived: 'Mejlflödet är arkiverat och går inte längre att ändra. Skapa ett nytt i stället.',
    tooMany: 'En arbetsyta kan ha 50 mejlflöden. Arkivera först ett som du inte längre använder.',
    tooLong: 'Mejlen är för långa för att sparas tillsammans. Lägg till ett i taget.',
    closed: 'Utskick är avstängda för den här arbetsytan. Skriv till oss så tittar vi på det.',
    trigger: 'Välj först vad som startar mejlflödet.',
    sameTag: 'Taggen som startar mejlflödet stoppar det också, så ingen kan komma med. Välj en annan.',
    formGone: 'Anmälningsformuläret som startar det har tagits bort. Välj ett annat.',
    tagGone: 'Taggen som startar det har tagits bort. Välj en annan.',
    segmentGone: 'Listan som startar det har tagits bort. Välj en annan.',
    errors: 'Det finns fortfarande något att rätta i mejl {n}. Öppna det och titta under Kontroller.',
    noEmail: 'Lägg till ett mejl först.',
    held: 'Brindlemark har pausat mejlflödet och behöver titta på det innan det kan fortsätta.',
    notRunning: 'Mejlflödet har inte startats än.',
    joined: 'Någon är redan med i mejlflödet, så det går bara att arkivera.',
    noForm: 'Anmälningsformuläret som välkomstmejlet hör till har tagits bort, så ingen kan komma med.',
  },
} satisfies Record<MainLanguage, Record<string, string>>

/** Says no in the language of whoever asks. `n`: which e-mail it is about. */
export const no = (call: Call, reason: keyof typeof SENTENCES.en, n = 0): never =>
  refuse(SENTENCES[languageOf(call.records, `users/${signedIn(call).uid}`)][reason].replace('{n}', `${n}`))
