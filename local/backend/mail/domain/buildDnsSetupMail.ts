/*
 * Turns a domain's DNS records into one plain-text mail: numbered steps, the required records, the
 * optional ones and, if needed, a DMARC record. Each record becomes a block of labelled lines, and
 * a blank line separates the blocks.
 */
import type { Locale } from '../../../../shared/locales.ts'
import {
  dmarcRecord,
  domainDnsRecords,
  registrableZone,
  shortRecordName,
} from '../../../../shared/mail/domain/domainRecords.ts'
import type { MailDomain } from '../../../../shared/mail/domain/mailDomain.ts'
import type { Mail } from '../../../outbox/outbox.ts'
import { CUSTOMER_TEXTS } from '../../customerTexts/tables.ts'

/**
 * Members can send this e-mail to any address. The domain's name is the only text in it that they can choose, so that
 * nobody can use it for spam.
 */
export function buildDnsSetupMail(domain: MailDomain, language: Locale, to: string): Mail {
  const texts = CUSTOMER_TEXTS[language].domainSteps
  const zone = registrableZone(domain.domain)
  const linesOf = (records: ReturnType<typeof domainDnsRecords>) =>
    records.map(({ type, name, value, priority }) => {
      // The short name gets its own line only where it differs from the full one.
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
  const noProxy = domain.dnsProvider === 'cloudflare' ? [texts.noProxy] : []
  // Numbers are given after the Cloudflare step is put in, so `done` is step 3 without it and step
  // 4 with it.
  const steps = [texts.open, texts.add, ...noProxy, texts.done]
  // DMARC advice needs an explicit `found: false`, so a domain without a DMARC result yet gets
  // none.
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
