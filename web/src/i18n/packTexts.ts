/*
 * Decides at compile time which texts a language pack has to supply, and turns a pack's namespaces
 * into one dictionary. PackTexts is the check on a single namespace: it takes the English object's
 * keys, drops those in EnglishOnly and asks for a string under the rest. corePack is the check on
 * the whole pack: it compares the keys of the namespaces passed in with CoreKey, then hands them
 * to dictionaryOf at run time. Both checks read EnglishOnly, so taking a key out of that union
 * makes its translation required in both places.
 */
import { dictionaryOf } from './dictionaryOf.ts'
import type { mailForms } from './en/mail/mailForms.ts'
import type { mailReport } from './en/mail/mailReport.ts'
import type { MAIL_MESSAGES_EN } from './en/mail/messages.ts'
import type { Dictionary, MessageKey } from './messages.ts'

/** What German, French, Spanish and Portuguese leave to English: whole groups first, then single texts. */
type EnglishOnly =
  | `${'adminDash' | 'booking' | 'evergreen' | 'linkTags' | 'manager' | 'mcpConnect'}.${string}`
  | `${'referral' | 'report' | 'review' | 'stripeSales' | 'upload'}.${string}`
  | `admin.${'aiCost' | 'plan'}.${string}`
  | `apps.bookings.${string}`
  | `assistant.q.manager.${string}`
  | `contacts.${'emailState' | 'optCol'}.${string}`
  | `dashboard.results.${string}`
  | Exclude<keyof typeof mailForms, `email.forms.${'field.reward' | 'welcome'}${string}`>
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

/** The texts of one English namespace, in German, French, Spanish or Portuguese. */
export type PackTexts<English> = Record<Exclude<keyof English, EnglishOnly>, string>

/** What English and Swedish have no text for. */
export type PackOnly = Record<`assistant.q.ideas.${1 | 2 | 3}` | 'lang.en' | 'lang.sv' | 'nav.ideas', string>

/** These come with their screens in all languages, not with a pack. */
export type WithTheirScreens =
  `${'import' | 'mail.report' | 'mailDomain' | 'pages' | 'seq' | 'stats'}.${string}` | keyof typeof mailReport

/**
 * What a pack must cover: the message keys minus the English-only ones, those that come with their
 * screens and those in the English mail messages. For example, 'nav.library' is in EnglishOnly and
 * drops out, while 'nav.ideas' is not matched by that union.
 */
type CoreKey = Exclude<MessageKey, EnglishOnly | WithTheirScreens | keyof typeof MAIL_MESSAGES_EN>

/**
 * Looks up keyof for each namespace by itself and joins the results, so { a: { 'x.one': string },
 * b: { 'y.two': string } } gives 'x.one' | 'y.two'. Taking keyof of the union of namespaces
 * instead would leave only the keys they all share.
 */
type KeysOf<Namespaces> = { [Name in keyof Namespaces]: keyof Namespaces[Name] }[keyof Namespaces]

/** One dictionary of all a language's namespaces; where one is forgotten, the type names its texts. */
export const corePack = <Namespaces extends object>(
  namespaces: Namespaces &
    ([CoreKey] extends [KeysOf<Namespaces>] ? unknown : Record<Exclude<CoreKey, KeysOf<Namespaces>>, never>),
): Dictionary => dictionaryOf(namespaces)
