/*
 * Asks which posts an auto-reply applies to, and shows the details of the chosen mode below the
 * radio buttons. The state belongs to the parent.
 */
import { RadioList } from '../../../components/forms/RadioList.tsx'
import { type FlowForm, POST_MODES, type PostMode } from '../../../data/flows/flowForm.ts'
import { useT } from '../../../i18n/useT.ts'
import { BoundPosts } from './BoundPosts.tsx'
import { ChosenPosts } from './ChosenPosts.tsx'
import type { RecentPostsCache } from './useRecentPosts.ts'
import './FlowPostPicker.css'

interface FlowPostPickerProps extends RecentPostsCache {
  wsId: string
  /**
   * While this is null, neither of the two lists is shown.
   */
  mode: PostMode | null
  onMode: (mode: PostMode) => void
  postIds: string[]
  onPostIds: (ids: string[]) => void
  boundPosts: FlowForm['boundPosts']
}

/**
 * `posts` gathers the remaining props, including the cache, and goes unchanged to `ChosenPosts`.
 * That list unmounts when the mode changes, so its cache has to come from above.
 */
export function FlowPostPicker({ mode, onMode, boundPosts, ...posts }: FlowPostPickerProps) {
  const { t } = useT()
  const hints: Partial<Record<PostMode, string>> = {
    next: t('flows.post.nextHint'),
    bound: t('flows.post.boundHint'),
  }
  return (
    <div className="bm-stack">
      <RadioList
        aria-label={t('flows.step.post')}
        choices={POST_MODES}
        value={mode}
        onChange={onMode}
        text={(choice) => t(`flows.post.${choice}`)}
        hint={(choice) => hints[choice]}
      />
      {mode === 'bound' && <BoundPosts posts={boundPosts} />}
      {mode === 'specific' && <ChosenPosts {...posts} />}
    </div>
  )
}
