import type { MainLanguage } from '../../../shared/locales.ts'
import { screenUrl } from '../../outbox/screenUrl.ts'
import type { Services } from '../../services.ts'
import { listOwnerAddresses } from '../account/listOwnerAddresses.ts'

const TEXTS: Record<MainLanguage, { subject: string; text: string; open: string }> = {
  en: {
    subject: 'Some of what you had planned is a draft again',
    text: 'Your workspace is open again. Some posts or emails missed their time meanwhile, or were changed, and did not go out. They lie among your drafts: look through them, and schedule what should still go out.',
    open: 'Open your drafts',
  },
  sv: {
    subject: 'En del av det du hade planerat är utkast igen',
    text: 'Arbetsytan är öppen igen. Några inlägg eller mejl missade sin tid under tiden, eller ändrades, och gick inte ut. De ligger bland dina utkast: titta igenom dem och schemalägg det som fortfarande ska ut.',
    open: 'Öppna dina utkast',
  },
}

/**
 * Tells the owners of a reactivated workspace that posts or e-mails missed their time, or were edited, and are drafts
 * now. `screen` is the path of the list with these drafts, relative to the workspace, such as `queue?status=draft`.
 */
export function mailOwnersAboutDrafts(services: Services, workspace: string, screen: string): void {
  const url = screenUrl(services, workspace, screen)
  const mails = listOwnerAddresses(services, workspace).map(({ to, language }) => {
    const { subject, text, open } = TEXTS[language]
    return { to, subject, text, link: { label: open, url } }
  })
  services.outbox.sendAll(mails)
}
