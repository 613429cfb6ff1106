import type { BrandProfile } from '../../../../../shared/brand/brand.ts'
import { type BrandKit, DEFAULT_BRAND_STYLE } from '../../../../../shared/brand/kit.ts'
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
import { getBrand } from '../../../data/brand/brand.ts'
import { prepareMailLogo } from '../../../data/mail/mailImages.ts'
import { useT } from '../../../i18n/useT.ts'
import { wait } from '../../../utils/wait.ts'

/** After this time, the e-mail is built without a logo. */
const LOGO_TIMEOUT_MS = 8000

interface Brand {
  profile: BrandProfile
  kit: BrandKit | null
}

interface BuiltStarter {
  content: MailDocument
  /** The text `mail.notice.logoFailed` tells the member that the logo is missing. */
  notice?: 'logoFailed'
}

/** The texts are English or Swedish, but the footer also exists in other languages, and follows `options.lang`. */
export const buildStarterMail = (kind: StarterKind, options: StarterOptions): MailDocument => ({
  ...buildStarter(kind, options),
  lang: options.lang ?? 'en',
})

function useStarterOptions() {
  const { locale } = useT()
  const workspaceName = useWorkspace().current?.name ?? ''
  return ({ profile, kit }: Brand) => {
    const lang = profile.language || locale
    return {
      theme: mailThemeFromKit(kit),
      workspaceName,
      lang,
      copy: starterEmail(profile.industry, lang),
    } satisfies StarterOptions
  }
}

/**
 * Returns a function that builds a ready-made e-mail, such as a newsletter, without a logo. Use `build` of
 * `useStarters` for one with the workspace's logo.
 */
export function useStarterContent(wsId: string): (kind: StarterKind) => Promise<MailDocument> {
  const buildOptions = useStarterOptions()
  return async (kind) => {
    const profile = await getBrand(wsId)
    return buildStarterMail(kind, buildOptions({ profile, kit: profile.kit ?? DEFAULT_BRAND_STYLE }))
  }
}

/** `options` have no logo. `build` adds it. */
export function useStarters(wsId: string, { profile, kit }: Brand) {
  const buildOptions = useStarterOptions()
  const options = {
    ...buildOptions({ profile, kit }),
    website: mailFooterDefaults({ profile }).footer.website,
  } satisfies StarterOptions

  async function build(kind: StarterKind): Promise<BuiltStarter> {
    const { logo, failed } = await Promise.race([
      prepareMailLogo(wsId, kit?.logoMediaId, options.workspaceName),
      wait(LOGO_TIMEOUT_MS).then(() => ({ logo: null, failed: true })),
    ])
    return {
      content: buildStarterMail(kind, { ...options, logo }),
      notice: failed ? 'logoFailed' : undefined,
    }
  }

  return { options, build }
}
