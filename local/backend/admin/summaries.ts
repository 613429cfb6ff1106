/*
 * Holds the texts of the operators' log in each main language and fills an entry's data into them.
 * The English table defines which kinds have a text, and `formatSummary` looks an entry's kind up
 * in the table of the requested language. Other kinds, such as `sending_closed`, give an empty
 * text.
 */
import { fillPlaceholders } from '../../../shared/fillPlaceholders.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import type { Stored } from '../../../shared/stored.ts'

/**
 * A placeholder such as `{name}` has to match a field of the entry's `data`. `satisfies` checks
 * that both languages have a table of strings, but not that the tables have the same kinds: a kind
 * that is missing in `sv` still compiles and gives an empty text there.
 */
const SUMMARIES = {
  en: {
    suspended: 'Suspended the workspace.',
    reactivated: 'Reactivated the workspace.',
    joined: 'Came into the workspace to help.',
    brindlemail_on: 'Switched email on.',
    brindlemail_off: 'Switched email off.',
    sending_on: 'Opened sending.',
    sending_off: 'Closed sending.',
    opens_on: 'Began to count opens.',
    opens_off: 'Stopped counting opens.',
    campaign_approved: 'Approved the email "{name}".',
    campaign_sent_back: 'Sent the email "{name}" back as a draft.',
    campaign_resumed: 'Resumed the email "{name}".',
    sequence_resumed: 'Resumed the automation "{name}".',
    import_approved_by_admin: 'Approved the import "{list}".',
    import_refused: 'Refused the import "{list}".',
    sender_active: 'Made the email sender active.',
    sender_review: 'Put the email sender on hold.',
    domain_removed: 'Removed the domain {domain}.',
    sending_opened: 'Opened sending again by itself.',
    page_taken_down: 'Took the page "{name}" down.',
    page_put_back: 'Put the page "{name}" back.',
    pages_on: 'Switched pages on.',
    pages_off: 'Switched pages off.',
    transferred: 'Made {email} the owner.',
  },
  sv: {
    suspended: 'Stängde av arbetsytan.',
    reactivated: 'Öppnade arbetsytan igen.',
    joined: 'Gick in i arbetsytan för att hjälpa till.',
    brindlemail_on: 'Slog på mejl.',
    brindlemail_off: 'Slog av mejl.',
    sending_on: 'Öppnade utskick.',
    sending_off: 'Stängde utskick.',
    opens_on: 'Började räkna öppningar.',
    opens_off: 'Slutade räkna öppningar.',
    campaign_approved: 'Godkände mejlet ”{name}”.',
    campaign_sent_back: 'Skickade tillbaka mejlet ”{name}” som utkast.',
    campaign_resumed: 'Återupptog mejlet ”{name}”.',
    sequence_resumed: 'Återupptog mejlflödet ”{name}”.',
    import_approved_by_admin: 'Godkände importen ”{list}”.',
    import_refused: 'Nekade importen ”{list}”.',
    sender_active: 'Aktiverade avsändaren för mejl.',
    sender_review: 'Stoppade avsändaren för mejl.',
    domain_removed: 'Tog bort domänen {domain}.',
    sending_opened: 'Utskick öppnades igen av sig själva.',
    page_taken_down: 'Tog ner sidan ”{name}”.',
    page_put_back: 'Lade upp sidan ”{name}” igen.',
    pages_on: 'Slog på sidor.',
    pages_off: 'Slog av sidor.',
    transferred: 'Gjorde {email} till ägare.',
  },
} satisfies Record<MainLanguage, Record<string, string>>

/**
 * Derived from the English table, so a new kind has to be added there before `buildLogWrite` of
 * `requireWorkspace` accepts it.
 */
export type SummaryKind = keyof typeof SUMMARIES.en

/**
 * Describes an entry of the operators' log. Empty for a kind without a text in `SUMMARIES`: the web client has its own
 * texts for those.
 */
export function formatSummary(
  { kind, data }: { kind: string; data: Stored },
  language: MainLanguage,
): string {
  // Widened to plain string keys, because `kind` can be any string here.
  const texts: Record<string, string> = SUMMARIES[language]
  // `Object.hasOwn` keeps a kind such as `constructor` from finding an inherited member.
  return Object.hasOwn(texts, kind) ? fillPlaceholders(texts[kind] ?? '', data) : ''
}
