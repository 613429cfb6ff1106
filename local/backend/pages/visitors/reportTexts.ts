/*
 * Supplies the wording of the form with which visitors report a page, in English and Swedish.
 * `REPORT_TEXTS` is looked up first by language and then by text, and the reason labels by the
 * stored reason code. The `Record` types tie both levels to the shared types, so a new language or
 * reason doesn't compile until its wording is added here.
 */
import type { ReportReason } from '../../../../shared/pages/takedown.ts'
import type { Language } from '../../../language.ts'

interface ReportTexts {
  title: string
  intro: string
  what: string
  /**
   * The keys are the codes that are stored with a report, and the values are just labels.
   * Rewording a label therefore leaves stored reports valid.
   */
  reasons: Record<ReportReason, string>
  details: string
  email: string
  send: string
  noReason: string
  /**
   * Promises that the field may be left empty, so an empty address has to stay acceptable.
   */
  noAddress: string
  /**
   * Contains the placeholder `{email}`, which nothing here fills in. A translation must keep it
   * spelled exactly so.
   */
  tooMany: string
  thanks: string
  next: string
  back: string
}

/** What visitors read who want to tell us of a page. */
export const REPORT_TEXTS: Record<Language, ReportTexts> = {
  en: {
    title: 'Report this page',
    intro:
      'Tell us what is wrong with this page. We look at every report, and the business does not learn who sent it.',
    what: 'What is wrong?',
    reasons: {
      phishing: 'Asks for passwords, codes or card details',
      scam: 'A scam or something fake',
      impersonation: 'Pretends to be someone else',
      spam: 'Spam',
      hate: 'Hate, violence or harassment',
      other: 'Something else',
    },
    details: 'What did you see? (optional)',
    email: 'Your email address, if we may write to you (optional)',
    send: 'Send report',
    noReason: 'Choose what is wrong.',
    noAddress: 'That is not a complete email address. Check the spelling, or leave it empty.',
    tooMany: 'We have got many reports just now. Try again in an hour, or write to {email}.',
    thanks: 'Thank you!',
    next: 'We have got your report and will look at the page.',
    back: 'Back to the page',
  },
  sv: {
    title: 'Rapportera sidan',
    intro:
      'Berätta vad som är fel med sidan. Vi tittar på alla rapporter, och företaget får inte veta vem som har skickat dem.',
    what: 'Vad är fel?',
    reasons: {
      phishing: 'Ber om lösenord, koder eller kortuppgifter',
      scam: 'Bedrägeri eller bluff',
      impersonation: 'Låtsas vara någon annan',
      spam: 'Skräppost',
      hate: 'Hat, våld eller trakasserier',
      other: 'Något annat',
    },
    details: 'Vad såg du? (valfritt)',
    email: 'Din mejladress, om vi får skriva till dig (valfritt)',
    send: 'Skicka rapporten',
    noReason: 'Välj vad som är fel.',
    noAddress: 'Det är ingen fullständig mejladress. Kontrollera stavningen eller lämna fältet tomt.',
    tooMany: 'Vi har fått många rapporter just nu. Försök igen om en timme eller skriv till {email}.',
    thanks: 'Tack!',
    next: 'Vi har fått din rapport och ska titta på sidan.',
    back: 'Tillbaka till sidan',
  },
}
