/*
 * Defines at compile time which texts a language pack must have, and merges a pack's namespaces at
 * run time. `EnglishOnly` is subtracted from the English keys, and what remains must be
 * translated: `nav.library` may be left out, for example, while a `nav` key that no pattern covers
 * may not. The `Exclude` within `EnglishOnly` works the other way round, as the form texts that it
 * names are the ones that packs do translate. A new English key is thus required of each pack
 * until it is translated or listed here.
 */
import { dictionaryOf } from './dictionaryOf.ts'
import type { mailForms } from './en/mail/mailForms.ts'
import type { mailReport } from './en/mail/mailReport.ts'
import type { MAIL_MESSAGES_EN } from './en/mail/messages.ts'
import type { Dictionary, MessageKey } from './messages.ts'

/** The texts that German, French, Spanish and Portuguese show in English. */
type EnglishOnly =
  | `${'adminDash' | 'booking' | 'evergreen' | 'linkTags' | 'manager' | 'mcpConnect'}.${string}`
  | `${'referral' | 'report' | 'review' | 'stripeSales' | 'upload'}.${string}`
  | `admin.${'aiCost' | 'plan'}.${string}`
  | `apps.bookings.${string}`
  | `assistant.q.manager.${string}`
  | `contacts.${'emailState' | 'optCol'}.${string}`
  | `dashboard.results.${string}`
  | Exclude<keyof typeof mailForms, `email.forms.${'field.reward' | 'onPages' | 'welcome'}${string}`>
  | `flows.${'card.ask_review' | 'events' | 'list.after'}.${string}`
  | `integrations.${'mcImport' | 'mcSync'}.${string}`
  | `mail.footer.${string}`
  | `mail.report.${'bookings' | 'bookingsSub' | 'csvFew' | 'fewInWindow' | 'sales' | 'salesCount'}`
  | `roadmap.inboxStatus.${string}`
  | `admin.tab.${'aiCost' | 'plan'}`
  | `app.${'framed' | 'unreachable' | 'unreachableBanner' | 'unreachableReload' | 'updateNow' | 'updateReady'}`
  | 'assistant.thinking'
  | 'auth.referred'
  | `brand.${'fillLanguage' | 'industryPrefill' | 'langHint' | 'langUnset' | 'langUnsetHint'}`
  | `channels.${'connectedElsewhere' | 'err.moved' | 'status.moved'}`
  | `channels.${'moveConfirm' | 'moveLabel' | 'moveTitle'}`
  | `contacts.${'channel.emailOnly' | 'col.emails' | 'col.lastContact' | 'err.fieldKey' | 'matching'}`
  | `contacts.${'noEmail' | 'showMore' | 'shownOf' | 'summary' | 'unknownName'}`
  | `dashboard.${'suggestions.empty' | 'w.results' | 'w.suggestions'}`
  | 'dictate.error.empty'
  | `flows.${'err.events' | 'link.reviewUrl' | 'link.reviewUrlHint' | 'preview.booked' | 'step.events'}`
  | `flows.list.${'bookings' | 'bookingsTitle' | 'eventStarts' | 'sales' | 'salesTitle'}`
  | `flows.${'tpl.reviewButton' | 'tpl.reviewLink' | 'tplReviewTitle'}`
  | `inbox.${'importedBadge' | 'importedHint' | 'threadWaiting' | 'waitingForThem' | 'waitingForThemHint'}`
  | `inbox.${'notDelivered' | 'notDeliveredNumber' | 'notDeliveredWindow'}`
  | `mail.check.${'footer_website_insecure' | 'footer_website_unsafe'}`
  | 'mail.claude.lang.brand'
  | `nav.${'academy' | 'library' | 'manager'}`
  | 'plan.waiting'
  | 'queue.tab.evergreen'
  | `settings.tab.${'memory' | 'ruvo'}`

/** The German, French, Spanish or Portuguese texts of one namespace. */
export type LanguagePackTexts<English> = Record<Exclude<keyof English, EnglishOnly>, string>

/** Texts that only the language packs have, not English and Swedish. */
export type PackOnly = Record<`assistant.q.ideas.${1 | 2 | 3}` | 'lang.en' | 'lang.sv' | 'nav.ideas', string>

/** Texts that are loaded with their screens in all languages, and not with a language pack. */
export type LoadedWithScreens =
  `${'import' | 'mail.report' | 'mailDomain' | 'pages' | 'seq' | 'stats'}.${string}` | keyof typeof mailReport

/**
 * The keys that a pack must cover as a whole. `corePack` compares them with the keys it is given.
 * If some lack a text, its parameter also demands these keys with the type `never`, which no text
 * can satisfy, so the compiler's error names them. The brackets around `CoreKey` make it compare
 * the union as a whole instead of key by key.
 */
type CoreKey = Exclude<MessageKey, EnglishOnly | LoadedWithScreens | keyof typeof MAIL_MESSAGES_EN>

/**
 * The keys of all namespaces as one union: `{ a: { 'a.x': string }, b: { 'b.y': string } }` gives
 * `'a.x' | 'b.y'`.
 */
type KeysOf<Namespaces> = { [Name in keyof Namespaces]: keyof Namespaces[Name] }[keyof Namespaces]

/** Merges the namespaces of a language into one dictionary. The compiler reports missing texts. */
export const corePack = <Namespaces extends object>(
  namespaces: Namespaces &
    ([CoreKey] extends [KeysOf<Namespaces>] ? unknown : Record<Exclude<CoreKey, KeysOf<Namespaces>>, never>),
): Dictionary => dictionaryOf(namespaces)
