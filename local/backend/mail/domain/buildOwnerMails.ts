/*
 * Writes the mails that tell a workspace's owners that their domain is ready or was removed. The
 * event picks the text, and each owner's language picks the table it comes from, so one event can
 * produce mails in several languages. Without owner addresses the result is an empty list.
 */
import type { MainLanguage } from '../../../../shared/locales.ts'
import { type MailDomain, ownFromAddress } from '../../../../shared/mail/domain/mailDomain.ts'
import type { Mail } from '../../../outbox/outbox.ts'
import { screenUrl } from '../../../outbox/screenUrl.ts'
import type { Services } from '../../../services.ts'
import { listOwnerAddresses } from '../../account/listOwnerAddresses.ts'

type DomainEvent = 'ready' | 'released'

/**
 * The type demands both events and the link label for every main language, so a new language
 * doesn't compile until its texts exist.
 */
const TEXTS: Record<
  MainLanguage,
  Record<DomainEvent, (domain: MailDomain) => { subject: string; text: string }> & { open: string }
> = {
  en: {
    ready: (domain) => ({
      subject: `${domain.display} is ready`,
      text: `Its records are in place. From now on your campaigns and automations come from ${ownFromAddress(domain)}.`,
    }),
    // The ten days are plain text here and have to match `UNVERIFIED_EXPIRY_MS` in
    // `checkDomain.ts`, in both languages.
    released: ({ display }) => ({
      subject: `${display} was not set up in time`,
      text: `The records of ${display} were not in place within ten days, so we have removed the domain from Brindlemark. Your emails still go out, from your Brindlemark address. You can add the domain again in a week.`,
    }),
    open: 'Open your email settings',
  },
  sv: {
    ready: (domain) => ({
      subject: `${domain.display} är klar`,
      text: `Posterna är på plats. Från och med nu kommer dina utskick och mejlflöden från ${ownFromAddress(domain)}.`,
    }),
    released: ({ display }) => ({
      subject: `${display} blev inte klar i tid`,
      text: `Posterna för ${display} kom inte på plats inom tio dagar, så vi har tagit bort domänen från Brindlemark. Dina mejl skickas som vanligt, från din adress hos Brindlemark. Du kan lägga till domänen igen om en vecka.`,
    }),
    open: 'Öppna E-postinställningar',
  },
}

export function buildOwnerMails(
  services: Services,
  workspace: string,
  event: DomainEvent,
  domain: MailDomain,
): Mail[] {
  // The link depends only on the workspace, so all owners share it.
  const url = screenUrl(services, workspace, 'email/settings')
  return listOwnerAddresses(services, workspace).map(({ to, language }) => ({
    to,
    ...TEXTS[language][event](domain),
    link: { label: TEXTS[language].open, url },
  }))
}
