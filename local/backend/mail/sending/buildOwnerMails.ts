/*
 * Builds the e-mails that tell the owners of a workspace what has happened to their sending: a
 * decision by an operator, a stop, or the outcome of a checked import. Each address from
 * `listOwnerAddresses` gets its own mail in its own language, while the link is the same for all.
 * The mails are only returned, so the caller has to send them.
 */
import { fillPlaceholders } from '../../../../shared/fillPlaceholders.ts'
import type { MainLanguage } from '../../../../shared/locales.ts'
import type { Mail } from '../../../outbox/outbox.ts'
import { screenUrl } from '../../../outbox/screenUrl.ts'
import type { Services } from '../../../services.ts'
import { listOwnerAddresses } from '../../account/listOwnerAddresses.ts'

interface Texts {
  /** May contain the placeholder `{name}`. */
  subject: string
  /**
   * Used as it stands. Placeholders are filled in the subject only, so a `{name}` here would reach
   * the reader unfilled.
   */
  text: string
  /** The label of the link. */
  open: string
}

/**
 * The first two concern a single e-mail, `active` the sending of the whole workspace, and
 * `automation` one automation.
 */
export type Decision = 'approved' | 'sentBack' | 'active' | 'automation'

/** `stopped` and `automationStopped`: sending has stopped without anybody in the workspace pausing it. */
type MailEvent = Decision | 'stopped' | 'automationStopped' | 'importApproved' | 'importRejected'

/**
 * The nested `Record` makes the compiler ask for every event in every main language, so a new
 * event needs its texts in each. The texts speak of changes as done, such as the e-mail being a
 * draft again, which holds only if the caller makes that change too. `sentBack` and
 * `importRejected` also invite the reader to answer.
 */
const TEXTS: Record<MainLanguage, Record<MailEvent, Texts>> = {
  en: {
    approved: {
      subject: 'Your email may go out',
      text: 'We have looked at your email, and all is well. It goes out at its time, or now if that has passed.',
      open: 'Open your emails',
    },
    sentBack: {
      subject: 'Your email needs another look',
      text: 'We have looked at your email, and cannot send it as it is. It is a draft again, so nothing is lost. Answer this email, and we will help you with it.',
      open: 'Open your emails',
    },
    active: {
      subject: 'Your emails go out again',
      text: 'We have checked your sending, and all is well. What has been waiting goes out now.',
      open: 'Open your emails',
    },
    automation: {
      subject: 'Your automation sends emails again',
      text: 'We have looked at why it was paused, and it can go on. Whoever has been waiting gets their next email now.',
      open: 'Open your emails',
    },
    stopped: {
      subject: 'Your email has stopped: {name}',
      text: 'It is not going out for now. Open it to see why.',
      open: 'Open the email',
    },
    automationStopped: {
      subject: 'Your automation has stopped: {name}',
      text: 'It is not sending any emails for now. Open it to see why.',
      open: 'Open the automation',
    },
    importApproved: {
      subject: 'Your imported contacts can get your emails',
      text: 'We have checked the contacts that you brought in. Your next email can reach them.',
      open: 'Open your emails',
    },
    importRejected: {
      subject: 'Your imported contacts do not get your emails',
      text: 'We have checked the contacts that you brought in, and they may not get emails from here. Answer this email if you want to know why.',
      open: 'Open your contacts',
    },
  },
  sv: {
    approved: {
      subject: 'Ditt mejl får skickas',
      text: 'Vi har tittat på ditt mejl och allt ser bra ut. Det skickas på sin tid, eller nu om den har passerat.',
      open: 'Öppna dina mejl',
    },
    sentBack: {
      subject: 'Ditt mejl behöver ses över',
      text: 'Vi har tittat på ditt mejl och kan inte skicka det som det är. Det är ett utkast igen, så inget har försvunnit. Svara på det här mejlet så hjälper vi dig.',
      open: 'Öppna dina mejl',
    },
    active: {
      subject: 'Dina mejl skickas igen',
      text: 'Vi har gått igenom dina utskick och allt ser bra ut. Det som har väntat skickas nu.',
      open: 'Öppna dina mejl',
    },
    automation: {
      subject: 'Ditt mejlflöde skickar mejl igen',
      text: 'Vi har tittat på varför det pausades, och det kan fortsätta. De som har väntat får sitt nästa mejl nu.',
      open: 'Öppna dina mejl',
    },
    stopped: {
      subject: 'Ditt mejl har stannat: {name}',
      text: 'Det skickas inte just nu. Öppna det, så ser du varför.',
      open: 'Öppna mejlet',
    },
    automationStopped: {
      subject: 'Ditt mejlflöde har stannat: {name}',
      text: 'Det skickar inga mejl just nu. Öppna det, så ser du varför.',
      open: 'Öppna mejlflödet',
    },
    importApproved: {
      subject: 'Dina importerade kontakter kan få dina mejl',
      text: 'Vi har gått igenom kontakterna som du har tagit in. Ditt nästa mejl kan nå dem.',
      open: 'Öppna dina mejl',
    },
    importRejected: {
      subject: 'Dina importerade kontakter får inte dina mejl',
      text: 'Vi har gått igenom kontakterna som du har tagit in, och de kan inte få mejl härifrån. Svara på det här mejlet om du vill veta varför.',
      open: 'Öppna dina kontakter',
    },
  },
}

/**
 * All of these may be left out, but the defaults don't suit every event, as `buildOwnerMails`
 * explains.
 */
interface Options {
  /** The screen that the link opens, relative to the workspace. */
  screen?: string
  /**
   * Called once for each recipient, with that person's language, because the name may depend on
   * it.
   */
  nameIn?: (language: MainLanguage) => string
  /** Also gets the e-mail. */
  scheduledBy?: unknown
}

/**
 * The default screen suits the events whose link says "Open your emails". The links of `stopped`,
 * `automationStopped` and `importRejected` promise one e-mail, one automation or the contacts, so
 * these events need a `screen`. If there are no addresses, the result is an empty array.
 */
export function buildOwnerMails(
  services: Services,
  workspace: string,
  event: MailEvent,
  { screen = 'mail', nameIn, scheduledBy }: Options = {},
): Mail[] {
  const url = screenUrl(services, workspace, screen)
  return listOwnerAddresses(services, workspace, scheduledBy).map(({ to, language }) => {
    const { subject, text, open } = TEXTS[language][event]
    // Only the subjects of `stopped` and `automationStopped` show the name. With "Spring" the
    // first reads "Your email has stopped: Spring"; without `nameIn` nothing follows the colon.
    const name = nameIn?.(language) ?? ''
    return { to, subject: fillPlaceholders(subject, { name }), text, link: { label: open, url } }
  })
}
