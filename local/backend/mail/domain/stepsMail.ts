/*
 * Builds the plain-text e-mail that lists the DNS records a domain needs, for the person who
 * manages its DNS. The needed records come first, then the optional ones, then a DMARC record if
 * the domain is known to lack one. It only returns the mail: sending and counting are left to the
 * caller.
 */
import {
  dmarcRecord,
  domainDnsRecords,
  registrableZone,
  shortRecordName,
} from '../../../../shared/mail/domain/domainRecords.ts'
import type { MailDomain } from '../../../../shared/mail/domain/mailDomain.ts'
import type { Language } from '../../../language.ts'
import type { Mail } from '../../../outbox/outbox.ts'

/**
 * `satisfies` checks that each language is there, but not which texts it has. A text missing in
 * one language shows up as a type error where `stepsMail` reads it.
 */
const TEXTS = {
  en: {
    subject: (domain: string) => `DNS records for ${domain}`,
    intro: (domain: string) =>
      `Hello! A business uses Brindlemark to send its emails, and wants them to come from ${domain}. For that, its DNS needs the records below. They change nothing about its website or its inbox.`,
    open: 'Open the DNS settings of the domain.',
    add: 'Add each record exactly as it stands here. Where the name is completed by itself, enter the short one.',
    noProxy: 'At Cloudflare, set each record to "DNS only".',
    done: 'That is all. Brindlemark finds the records by itself, often within an hour.',
    needed: 'Needed:',
    optional: 'Extra, for a bounce address on the domain:',
    dmarc: 'Also good to have, since the domain has no DMARC record yet:',
    type: 'Type',
    name: 'Name',
    short: 'Short name',
    value: 'Value',
    priority: 'Priority',
    end: 'If you do not look after this domain, you can ignore this email.',
  },
  sv: {
    subject: (domain: string) => `DNS-poster för ${domain}`,
    intro: (domain: string) =>
      `Hej! Ett företag skickar sina mejl med Brindlemark och vill att de kommer från ${domain}. Då behöver domänens DNS posterna här nedanför. De ändrar ingenting för webbplatsen eller inkorgen.`,
    open: 'Öppna domänens DNS-inställningar.',
    add: 'Lägg till varje post precis som den står här. Fylls namnet i av sig självt, så skriv det korta namnet.',
    noProxy: 'Hos Cloudflare: ställ in varje post på ”DNS only”.',
    done: 'Det är allt. Brindlemark hittar posterna av sig självt, ofta inom en timme.',
    needed: 'Behövs:',
    optional: 'Extra, för en studsadress på domänen:',
    dmarc: 'Också bra att ha, eftersom domänen inte har någon DMARC-post än:',
    type: 'Typ',
    name: 'Namn',
    short: 'Kort namn',
    value: 'Värde',
    priority: 'Prioritet',
    end: 'Är det inte du som sköter domänen kan du strunta i det här mejlet.',
  },
} satisfies Record<Language, unknown>

/** For whoever looks after the domain. Nothing in it can be written by the sender, so that it carries no message. */
export function stepsMail(domain: MailDomain, language: Language, to: string): Mail {
  const texts = TEXTS[language]
  // The domain may lie below the zone whose DNS settings the reader opens, so the short names are
  // worked out from the zone.
  const zone = registrableZone(domain.domain)
  const linesOf = (records: ReturnType<typeof domainDnsRecords>) =>
    records.map(({ type, name, value, priority }) => {
      // The short name is left out if it equals the full one. The priority is compared with
      // `undefined` and not tested for truth, so a priority of 0 is still printed.
      const short = shortRecordName(name, zone)
      return [
        `${texts.type}: ${type}`,
        `${texts.name}: ${name}`,
        ...(short === name ? [] : [`${texts.short}: ${short}`]),
        `${texts.value}: ${value}`,
        ...(priority === undefined ? [] : [`${texts.priority}: ${priority}`]),
      ].join('\n')
    })
  const records = domainDnsRecords(domain)
  // The steps are numbered by their place in the list, so with this extra step the closing one
  // becomes number 4 instead of 3.
  const noProxy = domain.dnsProvider === 'cloudflare' ? [texts.noProxy] : []
  const steps = [texts.open, texts.add, ...noProxy, texts.done]
  // Parts are joined by a blank line, which makes each record a paragraph of its own. The DMARC
  // part needs `found` to be exactly `false`: as long as the lookup has given no answer, the mail
  // does not claim that the record is missing.
  return {
    to,
    subject: texts.subject(domain.domain),
    text: [
      texts.intro(domain.domain),
      steps.map((step, index) => `${index + 1}. ${step}`).join('\n'),
      texts.needed,
      ...linesOf(records.filter(({ optional }) => !optional)),
      texts.optional,
      ...linesOf(records.filter(({ optional }) => optional)),
      ...(domain.dmarc.found === false ? [texts.dmarc, ...linesOf([dmarcRecord(domain.domain)])] : []),
      texts.end,
    ].join('\n\n'),
  }
}
