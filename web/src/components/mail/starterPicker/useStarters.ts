import type { BrandProfile } from '../../../../../shared/brand/brand.ts'
import type { BrandKit } from '../../../../../shared/brand/kit.ts'
import type { MailDocument } from '../../../../../shared/mail/document/mailDocument.ts'
import { mailThemeFromKit } from '../../../../../shared/mail/document/mailTheme.ts'
import {
  buildStarter,
  type StarterKind,
  type StarterOptions,
} from '../../../../../shared/mail/starters/buildStarter.ts'
import { mailFooterDefaults } from '../../../../../shared/mail/starters/mailFooterDefaults.ts'
import { starterEmail } from '../../../../../shared/workspaces/starters/email.ts'
import { useWorkspace } from '../../../context/WorkspaceContext.tsx'
import { prepareMailLogo } from '../../../data/mail/mailImages.ts'
import { useT } from '../../../i18n/useT.ts'
import { wait } from '../../../utils/wait.ts'

/** Nobody waits longer for a logo, which can be added later. */
const LOGO_PATIENCE_MS = 8000

interface Brand {
  profile: BrandProfile
  kit: BrandKit | null
}

interface BuiltStarter {
  content: MailDocument
  /** What it had to go without: a key below `mail.notice.`. */
  notice?: 'logoFailed'
}

/** The ready e-mails in a workspace's look: what they are made of, and how one is made for real. */
export function useStarters(wsId: string, { profile, kit }: Brand) {
  const { locale } = useT()
  const workspaceName = useWorkspace().current?.name ?? ''
  const options = {
    theme: mailThemeFromKit(kit),
    workspaceName,
    website: mailFooterDefaults({ profile }).footer.website,
    lang: locale,
    copy: starterEmail(profile.industry, locale),
  } satisfies StarterOptions

  async function build(kind: StarterKind): Promise<BuiltStarter> {
    const { logo, failed } = await Promise.race([
      prepareMailLogo(wsId, kit?.logoMediaId, workspaceName),
      wait(LOGO_PATIENCE_MS).then(() => ({ logo: null, failed: true })),
    ])
    return {
      content: buildStarter(kind, { ...options, logo }),
      notice: failed ? 'logoFailed' : undefined,
    }
  }

  return { options, build }
}
