/*
 * Collects the problems with emails, automations, pages, forms and the mail domain of a workspace.
 * Each source is reduced to the records that need attention, and each of these becomes a key, a
 * link and a translated text. The load states of the five sources are combined into one, while the
 * problems come from whatever records are there already.
 */
import { shortText } from '../../../../../../shared/channels/platform.ts'
import { campaignTitle } from '../../../../../../shared/mail/campaign.ts'
import type { MailSequence } from '../../../../../../shared/mail/mailSequences.ts'
import { normalizePageName } from '../../../../../../shared/pages/document/pageRecord.ts'
import { useMailSequences } from '../../../../data/mail/automations.ts'
import { useMailDomain } from '../../../../data/mail/domains.ts'
import { useMailForms } from '../../../../data/mail/forms.ts'
import { useStoppedCampaigns } from '../../../../data/mail/stoppedCampaigns.ts'
import { usePages } from '../../../../data/pages/pages.ts'
import { useT } from '../../../../i18n/useT.ts'
import { combineListStates } from '../../../../services/listState.ts'

interface Problem {
  key: string
  to: string
  text: string
}

/** An automation that waits for one of these reasons continues by itself. */
const TEMPORARY_REASONS: string[] = ['ws_daily', 'platform_daily', 'new_daily', 'import_waiting']

/**
 * A paused automation counts as stopped unless the user paused it, so one without a `pauseReason`
 * counts too. An active one counts only if it waits for a reason that isn't temporary: waiting for
 * `ws_daily` is no problem, and neither is having no reason.
 */
const isStopped = ({ status, pauseReason, waiting }: MailSequence): boolean =>
  (status === 'paused' && pauseReason !== 'user') ||
  (status === 'active' && waiting?.reason !== undefined && !TEMPORARY_REASONS.includes(waiting.reason))

/** The problems are grouped by the path of the screen that shows more about them. */
export function useMailAndPageProblems(wsId: string | null) {
  const { t } = useT()
  const emails = useStoppedCampaigns(wsId)
  const automations = useMailSequences(wsId)
  const forms = useMailForms(wsId)
  const domain = useMailDomain(wsId)
  const pages = usePages(wsId)
  const workspacePath = `/w/${wsId}`
  const settings = `${workspacePath}/email/settings`
  // These keys are paths below the workspace, so renaming one changes the screen its problems
  // belong to. Forms and the domain share `email/settings`, because both are handled there. A form
  // is listed only if it was disabled because of `flood`; one that is off for another reason is
  // left out. The object is built anew on each render, so it shouldn't serve as a hook dependency.
  const problems: Record<string, Problem[]> = {
    mail: emails.items.map((email) => ({
      key: email.id,
      to: `${workspacePath}/mail/${email.id}`,
      text: t('dashboard.attention.email', { name: shortText(campaignTitle(email), 60) || '…' }),
    })),
    'mail/automations': automations.items.filter(isStopped).map(({ id, name }) => ({
      key: id,
      to: `${workspacePath}/mail/automations/${id}`,
      text: name ? t('dashboard.attention.emails', { name }) : t('dashboard.attention.emailsUnnamed'),
    })),
    pages: pages.items
      .filter(({ takenDown }) => takenDown)
      .map(({ id, name }) => ({
        key: id,
        to: `${workspacePath}/pages`,
        text: t('dashboard.attention.page', { name: normalizePageName(name) }),
      })),
    'email/settings': [
      ...forms.items
        .filter(({ enabled, disabledReason }) => !enabled && disabledReason === 'flood')
        .map(({ id, name }) => ({
          key: id,
          to: settings,
          text: t('dashboard.attention.form', { name }),
        })),
      ...(domain.domain?.status === 'broken'
        ? [
            {
              key: domain.domain.id,
              to: settings,
              text: t('dashboard.attention.domain', { name: domain.domain.display }),
            },
          ]
        : []),
    ],
  }
  return { ...combineListStates(emails, automations, forms, domain, pages), problems }
}
