/*
 * Takes a page down and tells the workspace's owners why. The page's record gets the details of
 * the takedown, the live record gets a flag that closes the page to visitors, and the log gets an
 * entry. These writes go to the outbox in the same call as the mails. `buildOwnerMails` is
 * separate from the takedown, so that it can build other mails about a page: its caller supplies
 * the texts for a language, and it adds the recipients, the page's details and the link.
 */
import { fillPlaceholders } from '../../../shared/fillPlaceholders.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import type { PageRecord } from '../../../shared/pages/document/pageRecord.ts'
import type { TakedownCode } from '../../../shared/pages/takedown.ts'
import { TAKEDOWN_REASONS } from '../../../shared/pages/takedownReasons.ts'
import { hashText } from '../../accounts/tokens.ts'
import { patchFields } from '../../documents/records.ts'
import type { Mail } from '../../outbox/outbox.ts'
import { screenUrl } from '../../outbox/screenUrl.ts'
import type { Services } from '../../services.ts'
import { listOwnerAddresses } from '../account/listOwnerAddresses.ts'
import { buildLogWrite } from '../admin/adminLog.ts'
import { getDeploymentUrls } from './getDeploymentUrls.ts'
import { livePath, pageRecordPath } from './livePage.ts'
import { buildPageUrl } from './pageAddresses.ts'

interface TakedownOptions {
  /**
   * Selects the standard paragraph from `TAKEDOWN_REASONS`, in each owner's language.
   */
  code: TakedownCode
  /** "auto" for the nightly check of the links, else the operator's uid. */
  by: string
  /** A note from the operator to the owners, besides the standard text for `code`. */
  reason?: string
  /**
   * The links found to be unsafe. If there are none, the mail has no paragraph about them.
   */
  links?: string[]
}

/**
 * The placeholders are filled in two places: `{note}`, `{links}` and `{email}` by `takeDownPage`,
 * and `{name}`, `{business}` and `{address}` by `buildOwnerMails`, which fills only the subject
 * and the intro.
 */
const TEXTS: Record<MainLanguage, Record<'subject' | 'intro' | 'seen' | 'links' | 'next', string>> = {
  en: {
    subject: 'We have taken your page down: {name}',
    intro: 'We have taken down a page of {business}, {address}. Visitors see that it is no longer available.',
    seen: 'What we saw: {note}',
    links: 'Links listed as unsafe: {links}',
    next: 'Fix what is named here. Then write to {email} and ask us to look again, or tell us if you think we got it wrong.',
  },
  sv: {
    subject: 'Vi har tagit ner din sida: {name}',
    intro:
      'Vi har tagit ner en sida som tillhör {business}, {address}. Besökare ser att den inte längre är tillgänglig.',
    seen: 'Det här såg vi: {note}',
    links: 'Länkar som är listade som osäkra: {links}',
    next: 'Rätta till det som står här. Skriv sedan till {email} och be oss titta igen, eller säg till om du tycker att vi har fel.',
  },
}

const OPEN_LABEL: Record<MainLanguage, string> = { en: 'Open the page', sv: 'Öppna sidan' }

/**
 * A hash that shows later whether the page's content has changed. `updatedAt` can't be trusted for this, since clients
 * write it.
 */
export const hashPageContent = (content: unknown): string => hashText(JSON.stringify(content ?? null))

export function takeDownPage(
  services: Services,
  workspace: string,
  pageId: string,
  { code, by, reason = '', links = [] }: TakedownOptions,
): void {
  const { records, clock, outbox } = services
  const page = records.readIn(workspace, 'pages', pageId)
  // A second takedown changes nothing and sends no mail, so the code, the note and the content
  // hash of the first one are kept.
  if (!page || page.takenDown) return
  const email = getDeploymentUrls(services).supportEmail
  // The callback runs once per owner address, since owners may have different languages.
  const mails = buildOwnerMails(services, workspace, page, (language) => {
    const { subject, intro, seen, links: unsafe, next } = TEXTS[language]
    return {
      subject,
      intro,
      paragraphs: [
        TAKEDOWN_REASONS[language][code],
        ...(reason ? [fillPlaceholders(seen, { note: reason })] : []),
        ...(links.length > 0 ? [fillPlaceholders(unsafe, { links: links.join(', ') })] : []),
        fillPlaceholders(next, { email }),
      ],
    }
  })
  const live = livePath(workspace, pageId)
  // A page that isn't published can be taken down, too. It has no live record, so only its own
  // record is marked. `takenDownMark` keeps the hash of the content as it is now, for comparing
  // with later content.
  outbox.sendAll(
    mails,
    ...(records.get(live) ? [patchFields(live, { isTakenDown: true })] : []),
    patchFields(pageRecordPath(workspace, pageId), {
      takenDown: true,
      takenDownAt: new Date(clock.now()),
      takenDownCode: code,
      takenDownReason: reason,
      takenDownBy: by,
      takenDownLinks: links,
      takenDownMark: hashPageContent(page.content),
      isKeptDown: undefined,
    }),
    buildLogWrite(services, { workspace, kind: 'page_taken_down', data: { name: page.name, pageId }, by }),
  )
}

interface PageMail {
  /** `subject` and `intro` may contain the placeholders `{name}`, `{business}` and `{address}`. */
  subject: string
  intro: string
  /**
   * Used as they are, so their placeholders must be filled already. An operator's note that
   * contains "{name}" therefore stays as it was written.
   */
  paragraphs?: string[]
}

export function buildOwnerMails(
  services: Services,
  workspace: string,
  page: PageRecord,
  write: (language: MainLanguage) => PageMail,
): Mail[] {
  // The same for all recipients, so it is built once, before the loop over the addresses.
  const values = {
    name: page.name,
    business: services.records.readOrEmpty('workspaces', workspace).name ?? '',
    address: buildPageUrl(services, workspace, page.slug),
  }
  const url = screenUrl(services, workspace, `pages/${page.id}`)
  // Without owner addresses the result is empty. `takeDownPage` still passes on its writes then.
  return listOwnerAddresses(services, workspace).map(({ to, language }) => {
    const { subject, intro, paragraphs = [] } = write(language)
    return {
      to,
      subject: fillPlaceholders(subject, values),
      text: [fillPlaceholders(intro, values), ...paragraphs].join('\n\n'),
      link: { label: OPEN_LABEL[language], url },
    }
  })
}
