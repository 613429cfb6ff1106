/*
 * Shows a new workspace its first steps: a channel, a brand and a post. `StartChecklist` decides
 * whether the list is wanted at all, and `OpenChecklist` then reads the records and derives each
 * step's state from them, so no progress is stored here. The card appears only when the state of
 * every step is known and at least one is open.
 */
import { Check, type LucideIcon, Palette, PenLine, Share2 } from 'lucide-react'
import { Link } from 'react-router'
import { isActive } from '../../../../shared/channels/channelHealth.ts'
import { useWorkspace } from '../../context/WorkspaceContext.tsx'
import { useBrand } from '../../data/brand/brand.ts'
import { useChannels } from '../../data/channels/channels.ts'
import { usePosts } from '../../data/posts/posts.ts'
import { hideChecklist } from '../../data/workspaces/workspaces.ts'
import { useT } from '../../i18n/useT.ts'
import type { ListState } from '../../services/listState.ts'
import { CloseButton } from '../ui/CloseButton.tsx'
import './StartChecklist.css'

interface StartStep {
  key: 'channel' | 'brand' | 'post'
  Icon: LucideIcon
  /** The records that say whether the step is done. */
  list: ListState
  done: boolean
  to: string
}

/**
 * One post is enough to tell that there is any. As a constant, it is the same object on every
 * render.
 */
const ONE_POST = { max: 1 }

export function StartChecklist() {
  const { current } = useWorkspace()
  // The inner component calls its data hooks with a workspace id, so it is mounted only once there
  // is one.
  return current && !current.onboardingHiddenAt && <OpenChecklist wsId={current.id} />
}

interface OpenChecklistProps {
  wsId: string
}

function OpenChecklist({ wsId }: OpenChecklistProps) {
  const { t } = useT()
  const { canEdit, isOwner } = useWorkspace()
  const channels = useChannels(wsId)
  const brand = useBrand(wsId)
  const posts = usePosts(wsId, ONE_POST)
  // A brand counts as done with a description or a voice, but not while `templateSeeded` is set,
  // even if both are filled in.
  const { description, voice, templateSeeded } = brand.profile

  const steps: StartStep[] = [
    { key: 'channel', Icon: Share2, list: channels, done: channels.items.some(isActive), to: 'channels' },
    {
      key: 'brand',
      Icon: Palette,
      list: brand,
      done: Boolean(description || voice) && !templateSeeded,
      to: 'settings/brand',
    },
    { key: 'post', Icon: PenLine, list: posts, done: posts.items.length > 0, to: 'compose' },
  ]
  // With one of three steps done, the bar is a third full.
  const done = steps.filter((step) => step.done).length
  // The first open step in the order of the array gets the primary button, even if a later one is
  // done.
  const next = steps.find((step) => !step.done)
  // A step that is done stays so while its list still loads. An open one may only look open, as
  // its list is loading or has failed, so the card waits rather than ask for something that
  // exists.
  const isUnknown = steps.some(({ done, list }) => !done && (list.loading || list.error))
  if (isUnknown) return <span className="bm-start-coming" hidden />
  if (!next) return null

  return (
    <section className="bm-card bm-start" aria-label={t('start.title')}>
      <header>
        <h2>{t('start.title')}</h2>
        {isOwner && (
          <CloseButton label={t('start.dismiss')} onClick={() => hideChecklist(wsId).catch(() => {})} />
        )}
        <p className="bm-secondary">{t('start.subtitle', { n: done, total: steps.length })}</p>
      </header>
      <div className="bm-start-bar">
        <div style={{ width: `${(done / steps.length) * 100}%` }} />
      </div>
      <ol>
        {steps.map((step) => (
          <li key={step.key} data-next={step === next || undefined} data-done={step.done || undefined}>
            <span className="bm-start-mark">
              {step.done ? (
                <Check size={18} role="img" aria-label={t('start.done')} />
              ) : (
                <step.Icon size={18} aria-hidden />
              )}
            </span>
            <div>
              <h3>{t(`start.${step.key}`)}</h3>
              <p className="bm-secondary bm-small">{t(`start.${step.key}Text`)}</p>
            </div>
            {!step.done && canEdit && (
              <Link
                className={`bm-btn bm-btn-small ${step === next ? 'bm-btn-primary' : 'bm-btn-secondary'}`}
                to={`/w/${wsId}/${step.to}`}
              >
                {t(`start.${step.key}Go`)}
              </Link>
            )}
          </li>
        ))}
      </ol>
    </section>
  )
}
