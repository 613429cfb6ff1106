import { useId } from 'react'
import { type FlowForm, POST_MODES, type PostMode } from '../../../data/flows/flowForm.ts'
import { useT } from '../../../i18n/useT.ts'
import { BoundPosts } from './BoundPosts.tsx'
import { ChosenPosts } from './ChosenPosts.tsx'
import type { RecentPostsCache } from './useRecentPosts.ts'
import './FlowPostPicker.css'

interface FlowPostPickerProps extends RecentPostsCache {
  wsId: string
  mode: PostMode | null
  onMode: (mode: PostMode) => void
  postIds: string[]
  onPostIds: (ids: string[]) => void
  boundPosts: FlowForm['boundPosts']
}

/** Under which posts a comment starts the automation. */
export function FlowPostPicker({ mode, onMode, boundPosts, ...posts }: FlowPostPickerProps) {
  const { t } = useT()
  const name = useId()
  const hints: Partial<Record<PostMode, string>> = {
    next: t('flows.post.nextHint'),
    bound: t('flows.post.boundHint'),
  }
  return (
    <div className="bm-stack">
      <div className="bm-post-modes" role="radiogroup" aria-label={t('flows.step.post')}>
        {POST_MODES.map((choice) => (
          <label key={choice} className="bm-check bm-post-mode">
            <input type="radio" name={name} checked={choice === mode} onChange={() => onMode(choice)} />
            <span>
              {t(`flows.post.${choice}`)}
              {hints[choice] && <span className="bm-hint">{hints[choice]}</span>}
            </span>
          </label>
        ))}
      </div>
      {mode === 'bound' && <BoundPosts posts={boundPosts} />}
      {mode === 'specific' && <ChosenPosts {...posts} />}
    </div>
  )
}
